namespace Torvane;

/// <summary>
/// A party that was founded only to ask somebody. Who is alone in it can't be asked himself, so he leaves it when nobody comes:
/// else two who ask each other would both stay alone.
/// </summary>
internal static class FoundedParty
{
    private const int AskAgainDelay = 1000;

    private static (int Id, int Questions, bool IsRefused) founded;
    private static int declined;

    public static void Begin()
    {
        founded = (GameInstance.JoinedParty?.id ?? 0, 0, false);
        declined = 0;
        ClientGenericActions.onClientReceiveGameMessage -= Hear;
        ClientGenericActions.onClientReceiveGameMessage += Hear;
    }

    public static async Task OnAsked()
    {
        founded.Questions++;
        var last = founded;
        await Wait.UnscaledMilliseconds(InvitationTime.Milliseconds + 1000);
        if (last == founded)
            LeaveIfAlone();
    }

    /// <summary>The other has founded his own at the same time. One of them leaves his, and the other asks again.</summary>
    public static async Task OnRefused(string inviteeId, Action askAgain)
    {
        // Others may still think about it.
        if (founded.Questions > 0)
            return;
        if (founded.IsRefused || string.CompareOrdinal(GameInstance.PlayingCharacter?.Id, inviteeId) > 0)
        {
            LeaveIfAlone();
            return;
        }
        founded.IsRefused = true;
        var last = founded;
        await Wait.UnscaledMilliseconds(AskAgainDelay);
        if (last == founded && GameInstance.JoinedParty?.id == founded.Id)
            askAgain();
    }

    private static void Hear(UITextKeys message)
    {
        if (message == UITextKeys.UI_PARTY_INVITATION_DECLINED && ++declined == founded.Questions)
            LeaveIfAlone();
    }

    private static void LeaveIfAlone()
    {
        if (GameInstance.JoinedParty is { } party && party.id == founded.Id && party.CountMember() == 1)
            GameInstance.ClientPartyHandlers?.RequestLeaveParty((_, _, _) => { });
    }
}
