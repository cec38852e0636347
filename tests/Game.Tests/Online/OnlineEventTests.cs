/*
 * Runs the cluster at a fixed hour, given to the base class as the distance from now, and waits
 * until a battle map reports one player alive.
 */
namespace Online;

public sealed class OnlineEventTests() : OnlineTest(new DateTimeOffset(2027, 3, 3, 18, 1, 0, TimeSpan.FromHours(7)) - DateTimeOffset.UtcNow)
{
    [Fact]
    public void AMatchOnAMapServerTellsItsPlayersHowItStands()
    {
        Register();
        // This has to be stored before Enter, which picks the map.
        Change(character => (character.Level, character.CurrentMapName, character.CurrentPosition) = (10, "Map02_Ash_Basin_MapInfo", new Vec3(1000, 12, 1070)));
        Enter();
        StepUntil(() => BattleRoyaleController.Instance is { GameData.AliveCount: 1 }, "nobody tells who is left");
        Assert.True(BattleRoyaleSafeAreaController.Instance!.Transform.LocalScale.X is > 24 and < 360);
        Assert.Empty(Cluster.Complaints);
    }
}
