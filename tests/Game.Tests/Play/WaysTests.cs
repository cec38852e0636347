/*
 * Sends the hero across land and water with single orders and checks where he comes to rest. The
 * constructor starts the game and removes the beasts, so that only the ground and what a test
 * builds can hold him up. A BoxCollider alone stops his body, while a RouteObstacle beside it also
 * makes the route finding take notice; the tests differ in which of these they add. The last test
 * doesn't walk at all but asks RoomForTwo for places around each safe area.
 */
using Engine.Space;

namespace Play;

public sealed class WaysTests : PlayTest
{
    public WaysTests()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndBeasts();
        Step(5);
    }

    [Fact]
    public void HeGoesAroundWhatComesInHisWay()
    {
        var start = Hero.EntityTransform.Position;
        var goal = start + new Vector3(0, 0, -14);
        Hero.PointClickMovement(goal);
        // This order must not cancel the first, since he is still expected at the first goal.
        Hero.PointClickMovement(goal + new Vector3(0, 500, 0)); // no way leads there
        Step(10);
        // Put up only after ten frames, when he is already on a route that leads through it.
        var wall = new GameObject("Wall");
        wall.Transform.Position = start + new Vector3(0, 0, -7);
        wall.Add<BoxCollider>().Size = new Vector3(6, 6, 1);
        wall.Add<RouteObstacle>();
        Step(200);
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position with { Y = 0 }, goal with { Y = 0 }), 0, 1);
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(3)]
    public void HeGetsPastWhatNoWayKnowsOf(float width)
    {
        var start = Hero.EntityTransform.Position;
        var goal = start + new Vector3(0, 0, -14);
        var rock = new GameObject("Rock");
        rock.Transform.Position = start + new Vector3(0, 0, -7);
        // Without a RouteObstacle the route still runs straight through the rock, so he has to get
        // around it while walking.
        rock.Add<BoxCollider>().Size = new Vector3(width, 6, 1);
        for (var i = 0; i < 60; i++)
        {
            // Repeated every 0.25 s for 15 s, so his way past the rock has to outlast new orders
            // to the same goal.
            Hero.PointClickMovement(goal); // as those who follow somebody do
            Step(5);
        }
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position with { Y = 0 }, goal with { Y = 0 }), 0, 1);
    }

    /// <summary>The palisade bends there, so corners lie close together, and a slow machine shows three pictures a second.</summary>
    [Fact]
    public void HeFollowsABentFenceHoweverLongFramesAre()
    {
        Hero.Teleport(new Vector3(-37.4f, 8.6f, -13.5f), Quaternion.Identity, false);
        Step(5);
        var goal = new Vector3(-38.4f, 8.6f, -23.3f);
        Hero.PointClickMovement(goal);
        // Six seconds in only twenty frames, for a way of about 10 m.
        Step(20, 0.3);
        Assert.InRange(MapPlane.Along(Hero.EntityTransform.Position - goal).Length(), 0, 1);
    }

    [Fact]
    public void HeStopsBeforeWhatNoWayLeadsPast()
    {
        var start = Hero.EntityTransform.Position;
        var cliff = new GameObject("Cliff");
        cliff.Transform.Position = start + new Vector3(0, 0, -7);
        cliff.Add<BoxCollider>().Size = new Vector3(40, 6, 1);
        Hero.PointClickMovement(start + new Vector3(0, 0, -14));
        // He needs some frames to set off; otherwise the wait below would be over before he had
        // moved.
        Step(5);
        StepUntil(() => (Hero.MovementState & MovementState.Forward) == 0, "he runs on the spot", 12);
        // The cliff is 1 m thick with its middle at 7 m, so its face is at 6.5 m and he should
        // stop just before it.
        Assert.InRange(start.Z - Hero.EntityTransform.Position.Z, 5, 7);
    }

    [Theory]
    [InlineData("in the lake", 84, 0)]
    [InlineData("on the island", 105.75f, 4.67f)]
    public void HeSwimsAshoreAndWalksOn(string from, float x, float height)
    {
        Hero.Teleport(new Vector3(x, height, 0), Quaternion.Identity, false);
        Step(20);
        Assert.Equal(from == "in the lake", (Hero.MovementState & MovementState.IsUnderWater) != 0);
        Hero.PointClickMovement(new Vector3(60, 5, 60));
        Step(800);
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, new Vector3(60, 5, 60)), 0, 1);
    }

    /// <summary>There he can still stand, and a step farther he can't.</summary>
    [Fact]
    public void HeSwimsOnFromTheEdgeOfTheShallows()
    {
        var pier = new Vector3(107.6f, 4.65f, 23.7f);
        Hero.Teleport(new Vector3(109, 5.5f, 11), Quaternion.Identity, false);
        Step(20);
        Hero.PointClickMovement(pier);
        Step(300);
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, pier), 0, 2);
    }

    /// <summary>A roll into a safe area may lose the duel.</summary>
    [Fact]
    public void TwoWhoStandBeforeAVillageFightFartherFromIt()
    {
        var (near, far) = (0, 0);
        foreach (var area in Scenes.FindAll<SafeArea>())
        {
            // Without a ball there is no radius to stand outside of.
            if (!area.GameObject.TryGet<SphereCollider>(out var ball))
                continue;
            for (var side = 0; side < 12; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / 12);
                // Twelve places, 30 degrees apart, each 1.5 m outside the ball.
                var place = Errand.FindGround(area.Transform.Position + MapPlane.Across(sin, cos) * (ball.Radius + 1.5f));
                // Places in another safe area, in water or more than 0.5 m from walkable ground
                // don't count. NearestPoint also moves the place onto that ground.
                if (SafeArea.IsAt(place) || BuiltInEntityMovementFunctions3D.IsInWater(place) || !Navigation.NearestPoint(place, 0.5f, out place))
                    continue;
                // The second fighter starts 2 m along the rim, at a right angle to the way out:
                // for side 3 the way out is (1, 0) and his offset points to (0, -1).
                var (first, second) = RoomForTwo.Find(place, place + MapPlane.Across(cos, -sin) * 2);
                near++;
                far += SafeArea.IsAt(first, 4) || SafeArea.IsAt(second, 4) ? 0 : 1;
            }
        }
        // More than ten places must have been tried, and for over four fifths of them both
        // fighters must be clear of safe areas.
        Assert.True(near > 10 && far > near * 0.8f, $"{far} of {near}");
    }
}
