/*
 * Shows one invitation with the inviter's name and level, and sends the player's answer. Accepting
 * may take two requests in a row, first to leave a party of one, then to join; isAnswered blocks
 * further clicks on accept until the answer is in or other data is shown.
 */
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

    private bool isAnswered;

    /// <summary>Whoever is alone in a party of his own leaves it for this one.</summary>
    public void OnClickAccept()
    {
        if (isAnswered)
            return;
        isAnswered = true;
        // Kept aside, since Data may hold another invitation by the time an answer comes.
        var invitation = Data;
        // Alone in party 4 and asked into party 7, he leaves 4 first, and 7 is accepted only when
        // that request has been answered, whatever the answer.
        if (GameInstance.JoinedParty is { } own && own.CountMember() == 1)
            GameInstance.ClientPartyHandlers?.RequestLeaveParty((_, _, _) => Accept(invitation));
        else
            Accept(invitation);
    }

    public void OnClickDecline()
    {
        GameInstance.ClientPartyHandlers?.RequestDeclinePartyInvitation(
            new() { partyId = Data.PartyId, inviterId = Data.InviterId }, (context, code, response) =>
            {
                // Must be changed before the response is passed on, as that is what the next call
                // receives.
                response.message = response.message.ToWhoDeclined();
                ClientPartyActions.ResponseDeclinePartyInvitation(context, code, response);
            });
        // Doesn't wait for the answer, unlike accepting.
        Hide();
    }

    protected override void UpdateData()
    {
        isAnswered = false;
        uiTextName?.Write(formatKeyName, Markup.Neutralize(Data.InviterName ?? ""));
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(Data.InviterLevel, "N0"));
    }

    private void Accept(PartyInvitationData invitation) => GameInstance.ClientPartyHandlers?.RequestAcceptPartyInvitation(
        new() { partyId = invitation.PartyId, inviterId = invitation.InviterId }, (context, code, response) =>
        {
            ClientPartyActions.ResponseAcceptPartyInvitation(context, code, response);
            // If the entry shows another party's invitation by now, this answer must neither hide
            // nor unlock it.
            if (!this.Exists() || Data.PartyId != invitation.PartyId)
                return;
            // After a failure the player may try again, unless the invitation has run out: then
            // the entry goes, as it does on success.
            isAnswered = false;
            if (code == ResponseCode.Success || response.message.HasInvitationRunOut())
                Hide();
        });
}
