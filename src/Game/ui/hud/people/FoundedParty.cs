namespace Torvane;

/// <summary>
/// A party that was founded only to ask somebody. Who is alone in it can't be asked himself, so he leaves it when nobody comes:
/// else two who ask each other would both stay alone.
/// </summary>
internal static class FoundedParty
{
    private static (int Id, int Questions) founded;

    public static void Begin() => founded = (GameInstance.JoinedParty?.id ?? 0, 0);

    public static async Task OnAsked(bool isAsked)
    {
        // Others may still think about it.
        if (!isAsked && founded.Questions > 0)
            return;
        if (isAsked)
            founded.Questions++;
        var last = founded;
        if (isAsked)
            await Wait.UnscaledMilliseconds(DefaultServerPartyHandlers.PartyInvitationDuration + 1000);
        if (last == founded && GameInstance.JoinedParty is { } party && party.id == last.Id && party.CountMember() == 1)
            GameInstance.ClientPartyHandlers?.RequestLeaveParty((_, _, _) => { });
    }
}
