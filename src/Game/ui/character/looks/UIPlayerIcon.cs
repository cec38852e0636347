namespace Torvane;

public partial class UIPlayerIcon : PlayerLook<PlayerIcon>
{
    /// <summary>The player's own.</summary>
    public bool isOwn;

    /// <summary>Whose it is otherwise, if anybody's.</summary>
    [RunTime] public string? characterId;

    protected override Dictionary<int, PlayerIcon> All => GameInstance.PlayerIcons;

    protected override void UpdateData()
    {
        base.UpdateData();
        ShowFace();
    }

    // It may have been taken since.
    protected override void UpdateUI()
    {
        base.UpdateUI();
        ShowFace();
    }

    private void ShowFace()
    {
        var id = isOwn ? GameInstance.PlayingCharacter?.Id : characterId;
        // Who has chosen no picture shows his face.
        if (!string.IsNullOrEmpty(id) && Shown == All.Values.FirstOrDefault() && Brevant.PlayerFaces.Find(id) is { } face)
            imageIcon.ShowIcon(face);
    }
}
