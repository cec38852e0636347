namespace Torvane;

/// <summary>A row of the players who stand near.</summary>
public partial class UINearbyPlayerMenu : PlayerMenuEntry
{
    public override void OnClickSendPartyInvitation()
    {
        if (GameInstance.JoinedParty is not null)
            base.OnClickSendPartyInvitation();
        else if (Data.Exists())
            FoundPartyWith(Data, shareItem: false, hidesAtOnce: true);
    }

    protected override bool CanInviteToParty(BasePlayerCharacterEntity other) => other.PartyId < 1;
}
