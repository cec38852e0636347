namespace Database;

public class HolderTests : GameTest
{
    private readonly SteppedTime clock = new();

    // Names tell when a process began, by a clock that may be set back.
    [Theory]
    [InlineData(20, "meadow#5 meadow#3", "meadow#3")]
    [InlineData(20, "meadow#5 meadow#3 meadow#5", "meadow#3")] // it was only cut off
    [InlineData(1, "meadow#5 meadow#3", "meadow#5")] // both were there before the service
    public void TheLatestProcessOfAServerSpeaksForIt(int seconds, string comers, string speaker)
    {
        Time.Provider = clock;
        var holders = new StoreHolders();
        clock.Advance(seconds);
        foreach (var comer in comers.Split(' '))
            holders.Come(comer);
        Assert.Equal(speaker, comers.Split(' ').Distinct().Single(name => !holders.IsGone(name)));
    }
}
