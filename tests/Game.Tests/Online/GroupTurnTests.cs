/*
 * Checks how GroupTurns lines up work by group number: changes to group 7 run one after another,
 * its waiting reads melt into one, and group 8 isn't held up by either. Work stays busy for a
 * frame, so four distinct frames show that the turns didn't overlap.
 */
using Torvane.MMO;

namespace Online;

public sealed class GroupTurnTests : EngineTest
{
    [Fact]
    public void AGroupChangesOnceAFrameAndIsReadOnceForAllNews()
    {
        var (turns, log, group) = (new GroupTurns(), new List<(string What, long Frame)>(), 7);
        for (var i = 0; i < 3; i++)
        {
            turns.Take(() => group, () => Work("change")).Forget();
            turns.Read(7, _ => Work("read")).Forget();
            turns.Take(() => 8, () => Work("other")).Forget();
        }
        // A change that throws has to give its turn back, or the read at the end would never run.
        turns.Take(() => 7, () => throw new InvalidOperationException()).Forget();
        for (var i = 0; i < 20; i++)
            Step();
        Assert.Equal("change read change change", string.Join(" ", log.Where(entry => entry.What != "other").Select(entry => entry.What)));
        Assert.Equal(4, log.Where(entry => entry.What != "other").Select(entry => entry.Frame).Distinct().Count());
        Assert.Equal(log[0].Frame, log.First(entry => entry.What == "other").Frame);
        turns.Read(7, _ => Work("later")).Forget();
        Step();
        Step();
        Assert.Equal("later", log[^1].What);

        async Task Work(string what)
        {
            log.Add((what, Time.Frame));
            await Wait.Frame;
        }
    }
}
