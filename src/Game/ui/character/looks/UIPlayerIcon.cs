namespace Torvane;

public partial class UIPlayerIcon : PlayerLook<PlayerIcon>
{
    protected override Dictionary<int, PlayerIcon> All => GameInstance.PlayerIcons;
}
