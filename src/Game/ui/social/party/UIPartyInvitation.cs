using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>Somebody asks the player into his party.</summary>
public partial class UIPartyInvitation : UISelectionEntry<PartyInvitationData>
{
    public UILocaleKeySetting formatKeyName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public TextWrapper? uiTextName;
    public TextWrapper? uiTextLevel;

    public void OnClickAccept() => GameInstance.ClientPartyHandlers?.RequestAcceptPartyInvitation(
        new() { partyId = Data.PartyId, inviterId = Data.InviterId }, (context, code, response) =>
        {
            ClientPartyActions.ResponseAcceptPartyInvitation(context, code, response);
            // What has run out can't be tried again.
            if ((code == ResponseCode.Success || response.message == UITextKeys.UI_ERROR_PARTY_INVITATION_NOT_FOUND) && this.Exists())
                Hide();
        });

    public void OnClickDecline()
    {
        GameInstance.ClientPartyHandlers?.RequestDeclinePartyInvitation(
            new() { partyId = Data.PartyId, inviterId = Data.InviterId }, ClientPartyActions.ResponseDeclinePartyInvitation);
        Hide();
    }

    protected override void UpdateData()
    {
        uiTextName?.Write(formatKeyName, Markup.Neutralize(Data.InviterName ?? ""));
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(Data.InviterLevel, "N0"));
    }
}
