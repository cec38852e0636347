namespace Torvane;

/// <summary>Whoever is asked again has the whole time again.</summary>
internal sealed class InvitationTimer
{
    private readonly Dictionary<string, int> latest = [];
    private int count;

    /// <returns>False if the same invitation was sent again meanwhile.</returns>
    public async Task<bool> RunOut(string invitation, int milliseconds)
    {
        var number = latest[invitation] = ++count;
        await Wait.Milliseconds(milliseconds);
        return latest.GetValueOrDefault(invitation) == number && latest.Remove(invitation);
    }
}
