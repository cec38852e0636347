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

    // Who has chosen no picture shows his face.
    private void ShowFace()
    {
        var id = isOwn ? GameInstance.PlayingCharacter?.Id : characterId;
        var isFace = Shown == All.Values.FirstOrDefault();
        var face = isFace && !string.IsNullOrEmpty(id) ? Brevant.PlayerFaces.Find(id) : null;
        if (face is not null)
            imageIcon.ShowIcon(face);
        // One's own comes for certain, and a stranger's head would flash before it.
        imageIcon?.Opacity = isOwn && isFace && face is null ? 0 : 1;
    }
}
