/*
 * Lets one hare flee from a player at the origin, on flat ground with a lake to one side. It must
 * refuse a start that leads into water, run without allocating, and vanish.
 */
using Engine.Pictures;

namespace Presentation;

public class SmallLifeTests : EngineTest
{
    [Fact]
    public void A_hare_runs_where_it_stays_dry_and_is_gone()
    {
        // The lake reaches from about -42 to -18 along X, so a flight from -8 away from the origin
        // ends in it, and one from 8 stays dry.
        var lake = new TerrainShape { kind = TerrainShapeKind.Lake, at = [new(-30, 0)], radius = 12, soft = 2, height = 1, depth = 2 };
        var ground = new Terrain { size = new(90, 90), hills = 0, rim = 0, shapes = [lake] };
        var kind = new SmallAnimal { habit = AnimalHabit.Bolts, speed = 10, running = new AnimationClip { length = 1, speed = 5 } };
        var body = new GameObject("Hare");
        var hare = new RunningAnimal(kind, ground, body.Transform);

        Assert.False(hare.TryCome(new Vector3(-8, 0, 0), Vector3.Zero)); // away from the player is the lake
        Assert.True(hare.TryCome(new Vector3(8, 0, 0), Vector3.Zero));
        // Live is called alone here, without Step, so that the count of bytes holds nothing but
        // its own allocations.
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
            hare.Live(Vector3.Zero, true);
        Assert.Equal(allocated, GC.GetAllocatedBytesForCurrentThread());
        for (var seconds = 0f; seconds < 4; seconds += Time.Delta)
        {
            Step();
            if (hare.IsAbout)
                hare.Live(Vector3.Zero, true);
        }
        Assert.Equal((false, false), (hare.IsAbout, body.ActiveSelf));
        Assert.InRange(body.Transform.Position.X, 20, 40);
    }
}
