namespace Torvane;

/// <summary>
/// Who has lately asked whom into which group. Whoever is invited has to answer, and would get the same question again at once: so nobody
/// is asked more often than once a second into the same group.
/// </summary>
internal sealed class Invitations
{
    private const double Pause = 1;

    // An invitation ends before.
    private const double LongestMemory = InvitationTime.Milliseconds / 1000.0 + 5;

    private readonly Dictionary<(int GroupId, string InviteeId, string InviterId), double> asked = [];

    public bool TryAdd(int groupId, string inviteeId, string inviterId)
    {
        var now = Time.UnscaledNow;
        var isTooSoon = false;
        foreach (var (question, time) in asked)
        {
            if (now - time >= LongestMemory)
                asked.Remove(question);
            else
                isTooSoon |= now - time < Pause && (question.GroupId, question.InviteeId) == (groupId, inviteeId);
        }
        if (!isTooSoon)
            asked[(groupId, inviteeId, inviterId)] = now;
        return !isTooSoon;
    }

    /// <summary>The device of whoever answers says who has asked, and might name somebody with more rights.</summary>
    /// <returns>Nobody if that one hasn't.</returns>
    public string FindInviter(int groupId, string inviteeId, string named) => asked.ContainsKey((groupId, inviteeId, named)) ? named : "";
}
