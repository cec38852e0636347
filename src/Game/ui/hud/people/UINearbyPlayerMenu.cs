namespace Torvane;

/// <summary>A row of the players who stand near.</summary>
public partial class UINearbyPlayerMenu : PlayerMenuEntry
{
    protected override bool CanInviteToParty(BasePlayerCharacterEntity other) => other.PartyId < 1;
}
