namespace Torvane;

public partial class UIPlayerIcon : PlayerLook<PlayerIcon>
{
    /// <summary>The player's own: who has chosen no picture shows his face.</summary>
    public bool isOwn;

    protected override Dictionary<int, PlayerIcon> All => GameInstance.PlayerIcons;

    protected override void UpdateData()
    {
        base.UpdateData();
        if (isOwn && Shown == All.Values.FirstOrDefault() && Brevant.OwnFace.Picture is { } face)
            imageIcon.ShowIcon(face);
    }
}
