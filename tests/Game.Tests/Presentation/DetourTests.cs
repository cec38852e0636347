/*
 * Lets a porter walk 12 m along X with the player in his way, or beside him once he rests, and
 * checks how he makes room. SendPorter builds the scene and has to come first, as it makes Ann the
 * playing character whom the porter avoids. The tests then step frame by frame and measure
 * distances on the ground.
 */
using Engine.Pictures;

namespace Presentation;

public class DetourTests : Living.VillageTest
{
    /// <summary>
    /// The player stands either halfway or at the goal itself. At the goal the porter has to stop
    /// about 1.5 m short, which is why 10.2 is far enough.
    /// </summary>
    [Theory]
    [InlineData(6)]
    [InlineData(12)] // where he wants to go
    public void Who_finds_the_player_in_his_way_waits_a_moment_and_goes_round_him(float player)
    {
        var porter = SendPorter(player);
        var (nearest, farthest) = (float.MaxValue, 0f);
        // The bare way takes 6 s at 2 m/s, which leaves as much again for waiting and the detour.
        for (var time = 0f; time < 12; time += Time.Delta)
        {
            Step();
            var place = porter.Transform.Position;
            nearest = Math.Min(nearest, Vector3.Distance(place with { Y = 0 }, Ann.Transform.Position with { Y = 0 }));
            farthest = Math.Max(farthest, place.X);
        }
        // Reset before the assertions, so that a failure doesn't leave the window on for other
        // tests.
        MainLoop.HasWindow = false;
        Assert.InRange(nearest, 1.3f, 1.7f);
        Assert.InRange(farthest, 10.2f, 12.1f);
    }
    [Fact]
    public void Who_rests_makes_room_for_the_player_who_stops_in_him()
    {
        // At 30 the player is far beyond the end of the way. The porter arrives after 6 s and then
        // rests, as his pause is 100.
        var porter = SendPorter(player: 30);
        for (var time = 0f; time < 8; time += Time.Delta)
            Step();
        // About 0.22 m apart, so the two stand in each other.
        Ann.Transform.Position = porter.Transform.Position + new Vector3(0.2f, 0, 0.1f);
        for (var time = 0f; time < 2; time += Time.Delta)
            Step();
        MainLoop.HasWindow = false;
        Assert.InRange(Vector3.Distance(porter.Transform.Position with { Y = 0 }, Ann.Transform.Position with { Y = 0 }), 0.95f, 1.3f);
    }

    private GameObject SendPorter(float player)
    {
        MainLoop.HasWindow = true;
        GameInstance.PlayingCharacter = Ann;
        Ann.Transform.Position = new Vector3(player, 0, 0);
        var porter = new GameObject("Porter");
        porter.Add<ModelView>().Model = new Model();
        porter.Add<ClipPlayer>();
        var walk = new Deed { clip = new AnimationClip { length = 1 }, walk = new AnimationClip { length = 1, speed = 1 } };
        porter.Add<DailyLife>().tasks = [new() { does = walk, from = 0, to = 24, way = [new(0, 0), new(12, 0)], speed = 2, pause = 100 }];
        return porter;
    }
}
