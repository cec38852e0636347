namespace Torvane;

/// <summary>
/// Whoever is invited has to answer, and would get the same question again at once. So nobody is asked more often than once a second into
/// the same group.
/// </summary>
internal sealed class InvitationPace
{
    private const double Seconds = 1;

    private readonly Dictionary<(int GroupId, string InviteeId), double> asked = [];

    public bool Allows(int groupId, string inviteeId)
    {
        var now = Time.UnscaledNow;
        foreach (var (question, time) in asked)
        {
            if (now - time >= Seconds)
                asked.Remove(question);
        }
        return asked.TryAdd((groupId, inviteeId), now);
    }
}
