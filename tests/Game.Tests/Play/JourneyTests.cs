/*
 * Two facts on the journey of a host and a guest: one kills both on the way, the other brings a
 * guest back, each with its own Journey, disposed afterwards.
 */
namespace Play;

public sealed class JourneyTests
{
    /// <summary>By hand it goes on for longer.</summary>
    [Fact]
    public void NobodyLosesOrGainsAThingWhoIsKilledOnTheWay()
    {
        var told = new List<string>();
        using var journey = new Journey(5, told.Add);
        journey.Travel(killsHost: true, killsGuest: true);
        Assert.True(journey.Tell(), string.Join('\n', told));
    }

    [Fact]
    public void AGuestWhoseGameHasDiedIsLetInAgain()
    {
        using var journey = new Journey(6, static _ => { });
        Assert.True(journey.Return());
    }
}
