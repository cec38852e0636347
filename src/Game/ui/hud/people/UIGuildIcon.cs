using Engine.Widgets;

namespace Torvane;

public partial class UIGuildIcon : DefinitionIcon<GuildIcon>
{
    private static readonly Colour[] fields =
    [
        Colour.FromBytes(140, 52, 46), Colour.FromBytes(44, 84, 132), Colour.FromBytes(52, 104, 66),
        Colour.FromBytes(150, 108, 38), Colour.FromBytes(96, 62, 122), Colour.FromBytes(40, 106, 112), Colour.FromBytes(74, 82, 94),
    ];

    /// <summary>The shield behind the sign.</summary>
    public Image? crest;

    protected override Dictionary<int, GuildIcon> All => GameInstance.GuildIcons;

    /// <summary>A guild that has chosen no sign gets one all the same, so that two are rarely alike.</summary>
    public void Show(int guildId, int iconDataId)
    {
        crest?.Colour = fields[(uint)guildId % fields.Length];
        Data = All.GetValueOrDefault(iconDataId) ?? All.Values.ElementAtOrDefault((int)((uint)guildId % Math.Max(1, All.Count)));
    }
}
