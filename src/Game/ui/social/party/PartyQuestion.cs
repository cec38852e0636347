using Brevant;
using Engine.Net;

namespace Torvane;

/// <summary>Asks somebody into the party, wherever he is. Whoever is in none founds one first.</summary>
internal static class PartyQuestion
{
    /// <summary>Whoever has asked the player can be asked back: that brings both together.</summary>
    /// <param name="partyId">Of the one who would be asked.</param>
    /// <returns>Why he can't be asked; empty if he can.</returns>
    public static string FindObstacle(string id, int partyId) =>
        RequestsDialogPanel.Instance?.IsAskedIntoPartyOf(id) == true || MayAsk(partyId) ? ""
        : LocalizeManager.Instance.GetText(GameInstance.JoinedParty is { } party && party.id == partyId ? "TEXT_SAME_PARTY" : "TEXT_NO_PARTY_HERE");

    private static bool MayAsk(int partyId) =>
        partyId <= 0 && (GameInstance.JoinedParty is not { } party || GameInstance.PlayingCharacter is { } player && party.CanInvite(player.Id));

    /// <param name="shareItem">Of a party that is founded.</param>
    public static void Ask(string inviteeId, bool shareItem, Action onAsked)
    {
        if (HaveAgreed(inviteeId, onAsked))
            return;
        if (!MayAsk(0))
        {
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_NO_PARTY_HERE"));
            return;
        }
        if (GameInstance.JoinedParty is not null)
        {
            Send(inviteeId, onAsked);
            return;
        }
        // The server tells of the party before it answers.
        GameInstance.ClientPartyHandlers?.RequestCreateParty(new() { shareExp = true, shareItem = shareItem }, (context, code, response) =>
        {
            ClientPartyActions.ResponseCreateParty(context, code, response);
            if (code != ResponseCode.Success)
                return;
            FoundedParty.Begin();
            Send(inviteeId, onAsked);
        });
    }

    private static void Send(string inviteeId, Action onAsked)
    {
        if (HaveAgreed(inviteeId, onAsked))
            return;
        RequestsDialogPanel.Instance?.WantInParty(inviteeId);
        SocialRequests.SendPartyInvitation(inviteeId, (context, code, response) =>
        {
            // His own question was faster.
            if (code != ResponseCode.Success && HaveAgreed(inviteeId, onAsked))
                return;
            ClientPartyActions.ResponseSendPartyInvitation(context, code, response);
            if (code != ResponseCode.Success)
            {
                FoundedParty.OnRefused(inviteeId, () => Send(inviteeId, onAsked)).Forget();
                return;
            }
            onAsked();
        });
    }

    // Two who ask each other have both said yes.
    private static bool HaveAgreed(string inviteeId, Action onAsked)
    {
        if (RequestsDialogPanel.Instance?.AcceptPartyOf(inviteeId) != true)
            return false;
        onAsked();
        return true;
    }
}
