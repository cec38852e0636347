namespace Torvane;

/// <summary>How long invitations can be answered. One that is repeated meanwhile begins anew.</summary>
internal sealed class InvitationTime
{
    public const int Milliseconds = 30000;

    private readonly Dictionary<string, int> times = [];

    /// <returns>Whether it is over; it isn't if the invitation has been repeated.</returns>
    public async Task<bool> Pass(string invitationId)
    {
        var time = times[invitationId] = times.GetValueOrDefault(invitationId) + 1;
        await Wait.Milliseconds(Milliseconds);
        return times.GetValueOrDefault(invitationId) == time && times.Remove(invitationId);
    }
}
