namespace Torvane;

public partial class UIGuildIcon : DefinitionIcon<GuildIcon>
{
    protected override Dictionary<int, GuildIcon> All => GameInstance.GuildIcons;
}
