/*
 * Plays a match, a war and a raid with a few players each, and disposes of the day even if a check
 * fails.
 */
namespace Online;

public sealed class EventDayTests
{
    [Fact]
    public void AMatchIsPlayedOverRealConnections() => Play(new MatchDay(), 5);

    [Fact]
    public void AWarIsPlayedOverRealConnections() => Play(new WarDay(), 6);

    [Fact]
    public void ARaidIsPlayedOverRealConnections() => Play(new RaidDay(), 3);

    private static void Play(EventDay day, int players)
    {
        using (day)
            day.Play(players);
    }
}
