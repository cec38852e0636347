/*
 * Runs walkers through the scene TestCourse: along its stations, against things that must stop
 * them, as a crowd, and along routes that Navigation finds. The constructor sets the stepped clock
 * before it opens the scene, and the tests then drive time themselves through Step. Random numbers
 * have fixed seeds, so a failure can be repeated, but one more or one fewer draw changes all that
 * follow.
 */
using System.Numerics;
using Engine.Space;

namespace Engine.Tests.Space;

public class TestCourseTests : EngineTest
{
    public TestCourseTests()
    {
        Time.Provider = new SteppedTime(DateTimeOffset.UnixEpoch);
        Assets.Open(Path.Combine(FindProject(), "content"));
        Assert.NotNull(Scenes.Open("TestCourse"));
    }

    private static Transform Find(string name) => Scenes.Active.Objects.First(item => item.Name == name).Transform;

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_walk_reaches_every_station(int framesPerSecond)
    {
        // The order of the children is the order of the walk.
        var stations = Find("Stations").Children;
        var ferry = Find("Ferry");
        var walker = Walker.Make(stations[0].Position);
        Step(5, 1.0 / framesPerSecond);
        foreach (var station in stations)
        {
            var name = station.GameObject.Name;
            // He waits on the pier until the ferry is near, or he would walk off its edge.
            if (name == "Ferry")
                Wait(() => ferry.Position.Z < 13.61f, "the ferry");
            // Target is a fixed point in the world and doesn't travel with the ferry. Without
            // clearing it he would walk back towards it during the crossing instead of standing
            // still.
            walker.Target = null;
            if (name == "FarPier")
                Wait(() => ferry.Position.Z > 22.39f, "the crossing");
            walker.Target = station.Position;
            Wait(() => Vector3.Distance(walker.Feet, station.Position) < 0.3f, name);
            // The count is never reset here, so it covers the whole walk, even the first frames
            // after Make.
            Assert.True(walker.AirborneFrames == 0, $"left the ground {walker.AirborneFrames} times before {name}");
        }

        void Wait(Func<bool> condition, string what)
        {
            // The limit is 20 seconds at any frame rate, such as 600 frames at 30 per second.
            for (var frames = 20 * framesPerSecond; !condition(); frames--)
            {
                Assert.True(frames > 0, $"{what} not reached, but {walker.Feet}");
                Step(1, 1.0 / framesPerSecond);
            }
        }
    }

    /// <summary>
    /// Five seconds at a speed of 5 are enough for 25 metres, far more than any of these ways, so
    /// whoever isn't there by then was stopped. The height is checked in each frame, as he might
    /// climb and slip back.
    /// </summary>
    [Theory]
    [InlineData("a slope of 60 degrees", -26, -13, -21, -13, 0.5f)]
    [InlineData("a step of 60 centimetres", -12, -13, -9.5f, -13, 0.05f)]
    [InlineData("a ceiling that comes down", -3, -3, -3, -6.5f, 0.05f)]
    public void Some_things_stop_a_walker(string what, float x, float z, float toX, float toZ, float highest)
    {
        var target = new Vector3(toX, 0, toZ);
        var walker = Walker.Make(new Vector3(x, 0, z));
        walker.Target = target;
        for (var i = 0; i < 300; i++)
        {
            Step(1, 1 / 60.0);
            Assert.True(walker.Feet.Y < highest, $"{what}: climbed to {walker.Feet}");
        }
        Assert.True(Vector3.Distance(walker.Feet, target) > 0.5f, $"{what}: passed");
    }

    /// <summary>Wherever a crowd runs, it stays in the world and out of walls, and never trembles while it stands.</summary>
    [Fact]
    public void A_crowd_that_runs_about_stays_whole()
    {
        var random = new Random(4);
        var walkers = Enumerable.Range(0, 40).Select(_ => Walker.Make(Draw())).ToList();
        for (var i = 0; i < 2000; i++)
        {
            foreach (var walker in walkers.Where(_ => random.Next(100) == 0))
                walker.Target = Draw();
            // Frames last from 5 to 39 milliseconds, so that nothing relies on an even frame rate.
            Step(1, random.Next(5, 40) / 1000.0);
            // FindDepth makes many queries, so a walker is looked at only in one frame out of
            // twelve.
            foreach (var walker in walkers.Where((_, index) => index % 12 == i % 12))
            {
                Assert.True(walker.Feet.Y > -4.1f, $"fell out of the world at {walker.Feet}");
                Assert.True(walker.FindDepth() < 0.05f, $"{walker.FindDepth()} deep in something at {walker.Feet}");
            }
        }
        foreach (var walker in walkers)
            walker.Target = null;
        // Five seconds to fall, slide and come to rest, then one second in which nobody may move
        // unless a shuttle carries him.
        Step(300, 1 / 60.0);
        var before = walkers.ConvertAll(walker => walker.Feet);
        Step(60, 1 / 60.0);
        for (var i = 0; i < walkers.Count; i++)
            Assert.True(Vector3.Distance(before[i], walkers[i].Feet) < 0.01f || walkers[i].IsCarried, $"{before[i]} trembles to {walkers[i].Feet}");

        Vector3 Draw() => new(random.Next(-28, 28), 4, random.Next(-18, 30));
    }

    [Fact]
    public void Every_complete_path_can_be_walked()
    {
        Find("Water").GameObject.SetActive(false); // who swims doesn't follow the lake's bed
        var random = new Random(7);
        var route = new Route();
        var complete = 0;
        for (var i = 0; i < 200; i++)
        {
            var (from, to) = (Draw(), Draw());
            Assert.True(Navigation.FindRoute(from, to, route));
            if (route.Status != RouteStatus.Complete)
                continue; // from a roof or the ferry
            complete++;
            Assert.True(Vector3.Distance(route.Corners[^1], to) < 0.2f, $"{i}: the route to {to} ends at {route.Corners[^1]}");
            var walker = Walker.Make(from);
            Step(5, 1 / 30.0);
            foreach (var corner in route.Corners)
            {
                walker.Target = corner;
                // Height is left out, since a corner needn't lie exactly where the feet are; the
                // end of the route is compared in full below.
                for (var frames = 2000; ((walker.Feet - corner) with { Y = 0 }).Length() > 0.1f; frames--)
                {
                    Assert.True(frames > 0, $"{i}: from {from} to {to} it got stuck at {walker.Feet} before {corner}; {string.Join(" ", route.Corners)}");
                    Step(1, 1 / 30.0);
                }
            }
            Assert.True(Vector3.Distance(walker.Feet, to) < 0.4f, $"{i}: it should have come to {to}, not {walker.Feet}: {string.Join(" ", route.Corners)}");
            // Gone at once, so that he can't stand in the way of the next one.
            walker.GameObject.DestroyNow();
        }
        // Without this the test would also pass if nearly all routes were skipped as incomplete.
        Assert.True(complete > 150, $"only {complete} complete paths");

        foreach (var station in Find("Stations").Children.Where(station => station.GameObject.Name != "Ferry"))
            Assert.True(Navigation.FindRoute(new Vector3(5, 3, -17), station.Position, route) && route.Status == RouteStatus.Complete, station.GameObject.Name);

        // Draws points in a box around the course until one has a walkable place within 3, and
        // returns that place, so that routes begin and end where one can stand.
        Vector3 Draw()
        {
            while (true)
            {
                var point = new Vector3(random.NextSingle() * 58 - 29, random.NextSingle() * 4, random.NextSingle() * 50 - 19);
                if (Navigation.NearestPoint(point, 3, out var nearest))
                    return nearest;
            }
        }
    }
}
