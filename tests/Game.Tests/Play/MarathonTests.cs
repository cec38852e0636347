/*
 * Plays two marathons of ten minutes side by side, one for each class, and checks that the kill
 * halfway costs no levels and that the whole game goes at a sensible pace.
 */
namespace Play;

public class MarathonTests
{
    [Fact]
    public async Task TenMinutesGoWellThoughTheGameIsKilledInBetween()
    {
        var marathons = await Task.WhenAll(
            new[] { "Guardian", "Hunter" }.Select(className => Task.Run(() => new Marathon(10, className, _ => { }))));
        Assert.All(marathons, marathon =>
        {
            Assert.True(marathon.ExitCode == 0 && marathon.Errors == "", marathon.Errors);
            var (saved, known) = marathon.Halfway("levels");
            // The known level is a minute older than the kill, so the save may be up to two levels
            // ahead, but never behind.
            Assert.InRange(saved, known, known + 2);
            Assert.InRange(marathon.AtTheEnd("levels"), 3, 8);
            Assert.InRange(marathon.Together("kills"), 40, 300);
            Assert.InRange(marathon.Together("finds"), 10, 500);
        });
    }
}
