namespace Torvane;

/// <summary>A row of the players who stand near.</summary>
public partial class UINearbyPlayerMenu : PlayerMenuEntry
{
    /// <summary>In place of the level of who lies there.</summary>
    public GameObject? fallen;

    public GameObject? level;

    protected override bool CanInviteToParty(BasePlayerCharacterEntity other) => other.PartyId < 1;

    protected override void UpdateUI()
    {
        base.UpdateUI();
        var hasFallen = Data.Exists() && Data.IsDead();
        fallen?.SetActive(hasFallen);
        level?.SetActive(!hasFallen);
    }
}
