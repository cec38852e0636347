/*
 * Checks how agents walk, fall and avoid each other, and how routes and the navigation map beneath
 * them follow changes in the scene. Each test builds its scene from colliders with CastTests.Place
 * on a floor the constructor lays. It then either drives an Agent through SetDestination and
 * repeated Steps, or asks Navigation.FindRoute and NavMap directly without any agent. Expected
 * numbers follow from the sizes of the boxes, so moving or resizing one means working out the
 * limits again.
 */
using System.Numerics;
using Engine.Space;

namespace Engine.Tests.Space;

public class AgentTests : EngineTest
{
    /// <summary>
    /// The floor's top lies at y = 0 and reaches from -20 to 20 along x and z; several tests rely
    /// on that edge.
    /// </summary>
    public AgentTests() => CastTests.Place<BoxCollider>("floor", new Vector3(0, -0.5f, 0), box => box.Size = new Vector3(40, 1, 40));

    private static Agent Make(Vector3 at)
    {
        var item = new GameObject("agent");
        item.Transform.Position = at;
        return item.Add<Agent>();
    }

    /// <summary>Whoever rushes at an archer comes from as far as a bow reaches.</summary>
    [Theory]
    [InlineData(12, 12, true)]
    [InlineData(18, -12, true)]
    [InlineData(18, 0, false)]
    public void It_sees_from_afar_whether_the_way_is_free(float x, float z, bool isFree)
    {
        // The wall covers x 13.5 to 14.5 and z -2 to 2. The first way ends at x = 12 before it,
        // the second passes it at z = -12, and the third runs along z = 0 right through it.
        CastTests.Place<BoxCollider>("wall", new Vector3(14, 1, 0), box => box.Size = new Vector3(1, 2, 4));
        Assert.Equal(isFree, Make(new Vector3(-12, 0, isFree ? -12 : 0)).LeadsStraightTo(new Vector3(x, 0, z), 0.5f));
    }

    /// <summary>Whoever trusts it would else stop short of his place, and stand there for ever.</summary>
    [Fact]
    public void It_gets_as_near_as_it_has_said()
    {
        CastTests.Place<BoxCollider>("log", new Vector3(0, 0.5f, 0), box => box.Size = new Vector3(4, 1, 0.8f));
        // Targets begin in the middle of the log, whose side is at z = 0.4, and move out towards
        // the agent in steps finer than the tolerance. Those it calls unreachable are skipped; for
        // the others its word of 0.125 is held against where it really stops.
        for (var z = 0f; z < 2; z += 0.03f)
        {
            var (agent, target) = (Make(new Vector3(0.1f, 0, 2)), new Vector3(0.1f, 0, z));
            if (agent.LeadsStraightTo(target, 0.125f))
            {
                agent.SetDestination(target);
                Step(40, 0.05);
                Assert.InRange(Vector3.Distance(agent.Transform.Position, target), 0, 0.13f);
            }
            // Every round starts at the same place, so the last agent has to be gone at once or
            // the two would avoid each other.
            agent.GameObject.DestroyNow();
        }
    }

    /// <summary>Sums of many steps are never exact.</summary>
    [Theory]
    [InlineData(0.00005f)]
    [InlineData(-0.00005f)]
    public void A_hair_doesnt_keep_it_behind_a_corner(float aside)
    {
        // CopySign puts the wall on the side to which the agent is off. Its near face is 0.4 from
        // the axis, so the agent has 0.39995 of room instead of 0.4.
        CastTests.Place<BoxCollider>("wall", new Vector3(4, 1, MathF.CopySign(2.4f, aside)), box => box.Size = new Vector3(4, 2, 4));
        var agent = Make(new Vector3(0, 0, aside));
        for (var i = 0; i < 80; i++)
            agent.Move(new Vector3(0.1f, 0, 0));
        // 80 moves of 0.1 make 8. An agent caught at the wall's corner would stay near x = 2.
        Assert.InRange(agent.Transform.Position.X, 7.5f, 8.1f);
    }

    [Theory]
    [InlineData(0.8f)]
    [InlineData(3)]
    public void It_steps_down_from_what_no_way_leads_down_from(float height)
    {
        CastTests.Place<BoxCollider>("rock", new Vector3(0, height / 2, 0), box => box.Size = new Vector3(3, height, 3));
        var agent = Make(new Vector3(0, height, 0));
        Assert.True(agent.SetDestination(new Vector3(6, 0, 0)));
        var (last, fastest) = (agent.Transform.Position, 0f);
        for (var i = 0; i < 120; i++)
        {
            // The goal drifts by less than 0.12 in all, which the tolerance of 0.3 below covers.
            // Setting it anew in each frame must not start the fall over again.
            agent.SetDestination(new Vector3(6, 0, 0.001f * i)); // as whoever runs after somebody does
            Step(1, 1 / 30.0);
            fastest = MathF.Max(fastest, Vector3.Distance(last, agent.Transform.Position));
            last = agent.Transform.Position;
        }
        Assert.Equal(0, Vector3.Distance(agent.Transform.Position, new Vector3(6, 0, 0)), 0.3f);
        // The greatest way made in one step. A jump straight to the ground would be at least 0.8
        // even from the lower rock, so 0.6 rules it out, while 0.1 proves that it moved at all.
        Assert.InRange(fastest, 0.1f, 0.6f); // it falls, and isn't just there
    }

    [Fact]
    public void It_walks_around_a_wall_and_stops_where_it_should()
    {
        CastTests.Place<BoxCollider>("wall", new Vector3(0, 1, 0), box => box.Size = new Vector3(1, 2, 20));
        var agent = Make(new Vector3(-5, 0, 0));
        agent.StoppingDistance = 1;
        Assert.True(agent.SetDestination(new Vector3(5, 0, 0)));
        // The wall ends at z = 10 and z = -10, so the way around is about 2 × √(5² + 10²) = 22.4.
        // It is known before the first step.
        Assert.InRange(agent.RemainingDistance, 20, 30);
        var farthest = 0f;
        for (var i = 0; i < 400; i++)
        {
            Step(1, 1 / 30.0);
            farthest = Math.Max(farthest, MathF.Abs(agent.Transform.Position.Z));
            Assert.True(agent.Velocity.Length() < 3.6f);
        }
        // It has to clear the wall's end at 10 by its own width, but not by a wide detour.
        Assert.InRange(farthest, 10.3f, 11);
        Assert.Equal(1, Vector3.Distance(agent.Transform.Position, new Vector3(5, 0, 0)), 0.2f);
        // The remaining distance counts to the goal itself and not to the stopping point, so it
        // ends at 1 rather than 0.
        Assert.Equal(1, agent.RemainingDistance, 0.02f);
        Assert.Equal(Vector3.Zero, agent.Velocity);
    }

    /// <summary>The map's cells are as wide as the steps by which the wall moves here.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    public void It_gets_past_a_wall_that_ends_right_beside_its_way(float turn)
    {
        for (var edge = 0.3f; edge < 0.6f; edge += 0.05f)
        {
            // The wall is 4 wide and its centre lies at edge + 2, so its near face is exactly edge
            // away from the straight way.
            var wall = CastTests.Place<BoxCollider>("wall", Turned(4, 1, edge + 2), box => box.Size = new Vector3(4, 2, 4));
            var agent = Make(Turned(0, 0, 0));
            agent.SetDestination(Turned(8, 0, 0));
            Step(90, 1 / 30.0);
            Assert.Equal(0, Vector3.Distance(agent.Transform.Position, Turned(8, 0, 0)), 0.3f);
            agent.GameObject.DestroyNow();
            // This wall has no RouteObstacle, so the map is told of the change by hand. The bounds
            // are read while the wall still exists.
            Navigation.Refresh(wall.Bounds);
            wall.GameObject.DestroyNow();
        }

        // Swaps x and z for any turn but 0, so the same scene is tried along the other axis. The
        // wall is square, so its size needs no turning.
        Vector3 Turned(float x, float y, float z) => turn == 0 ? new(x, y, z) : new(z, y, x);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2.6f, 3)]
    public void Who_has_got_onto_a_barrel_finds_the_way_down(float height, int barrels)
    {
        for (var i = 0; i < barrels; i++)
        {
            // Barrels 1.5 wide stand 2 apart, which leaves gaps of 0.5 between them. With three,
            // the first gap on the way to the goal leads to the next barrel and not to open
            // ground.
            CastTests.Place<BoxCollider>(
                "barrel", new Vector3(2 * i, height / 2, 0), box => box.Size = new Vector3(1.5f, height, 1.5f));
        }
        var route = new Route();
        Assert.True(Navigation.FindRoute(new Vector3(0.1f, height, 0), new Vector3(10, 0, 0), route));
        Assert.Equal(RouteStatus.Complete, route.Status);
        // The start is on top of the barrel, but the route already begins on the floor.
        Assert.Equal(0, route.Corners[0].Y, 0.01f);
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(17, false)]
    public void Nobody_wades_beside_a_ford_but_before_he_goes_far(float ford, bool isTaken)
    {
        foreach (var side in (float[])[-1, 1]) // a river along z, without water at the ford
        {
            // Each half is 80 long with its centre 41 from the ford, so the water stops 1 short of
            // it on both sides and leaves a gap 2 wide.
            CastTests.Place<BoxCollider>("water", new Vector3(0, 0, ford + side * 41), box =>
            {
                (box.Size, box.IsTrigger) = (new Vector3(4, 1.6f, 80), true);
                box.GameObject.Layer = 4;
            });
        }
        var route = new Route();
        Assert.True(Navigation.FindRoute(new Vector3(-4, 0, 0), new Vector3(4, 0, 0), route));
        // Straight through the water is 8. By the ford at 3 it is at least 9.6, which is worth it;
        // by the one at 17 it would be over 35, so wading wins. The limit of 9 tells the two
        // apart.
        Assert.Equal((RouteStatus.Complete, isTaken), (route.Status, route.Length > 9));
    }

    [Fact]
    public void Routes_lead_around_what_comes_later()
    {
        var route = new Route();
        var (from, to) = (new Vector3(-5, 0, 0), new Vector3(5, 0, 0));
        Assert.Equal(10, Length(), 0.1f);
        var house = CastTests.Place<BoxCollider>("house", new Vector3(0, 1, 0), box => box.Size = new Vector3(1, 2, 20));
        var obstacle = house.Add<RouteObstacle>();
        // No Step comes between the change and the question: adding, disabling and enabling an
        // obstacle must show in the very next route. Only Destroy below is given a step to take
        // effect.
        Assert.True(Length() > 20);
        obstacle.IsEnabled = false;
        Assert.Equal(10, Length(), 0.1f);
        obstacle.IsEnabled = true;
        Assert.True(Length() > 20);
        house.GameObject.Destroy();
        Step();
        Assert.Equal(10, Length(), 0.1f);

        // Gives 0 for a missing or partial route, which fails the checks for 10 and for more than
        // 20 alike.
        float Length() => Navigation.FindRoute(from, to, route) && route.Status == RouteStatus.Complete ? route.Length : 0;
    }

    /// <summary>People fit between the trees, a wagon doesn't; and it leaves itself room at corners.</summary>
    [Fact]
    public void A_wagon_keeps_away_from_what_people_pass()
    {
        // Trunks of radius 0.3 every 2 units leave gaps of 1.4. A radius of 0.3 needs 0.6 and goes
        // straight through at z = 1; one of 0.8 needs 1.6 and has to go around the row.
        for (var z = -8; z <= 8; z += 2)
            CastTests.Place<CapsuleCollider>("tree", new Vector3(0, 1, z), tree => (tree.Radius, tree.Height) = (0.3f, 4));
        var (from, to, route) = (new Vector3(-5, 0, 1), new Vector3(5, 0, 1), new Route());
        Assert.True(Navigation.FindRoute(from, to, route, 0.3f));
        Assert.Equal((RouteStatus.Complete, 10), (route.Status, MathF.Round(route.Length)));
        Assert.True(Navigation.FindRoute(from, to, route, 0.8f));
        Assert.Equal(RouteStatus.Complete, route.Status);
        var corner = route.Corners.MaxBy(place => MathF.Abs(place.Z));
        // The last trunk ends at 8.3, and the wagon's radius of 0.8 makes 9.1, less a little
        // tolerance.
        Assert.InRange(MathF.Abs(corner.Z), 9.05f, 9.6f);

        // It is forgotten with the ground below it.
        CastTests.Place<BoxCollider>("house", new Vector3(0, 1, 14), box => box.Size = new Vector3(1, 2, 12)).Add<RouteObstacle>();
        // The house fills z 8 to 20, up to the floor's edge, and so closes the nearer end of the
        // row. A route kept from before would still lead through there.
        Assert.True(Navigation.FindRoute(from, to, route, 0.8f));
        Assert.True(route.Corners.Min(place => place.Z) < -8.5f);
    }

    /// <summary>Z 16 is the border between two tiles. People pass it without touching the post's own.</summary>
    [Fact]
    public void A_wagon_keeps_away_from_what_comes_beyond_a_border()
    {
        var (from, to, route) = (new Vector3(2, 0, 15.8f), new Vector3(14, 0, 15.8f), new Route());
        // Two corners are just start and end, a straight way.
        Assert.Equal(2, Corners());
        // The post's near face is at z = 16.4, in the next tile but only 0.6 from the way, less
        // than the wagon's radius of 0.8. So a change in one tile has to reach its neighbour.
        var post = CastTests.Place<BoxCollider>("post", new Vector3(8, 1, 16.5f), box => box.Size = new Vector3(0.2f, 2, 0.2f)).Add<RouteObstacle>();
        Assert.True(Corners() > 2);
        post.IsEnabled = false;
        Assert.Equal(2, Corners());

        int Corners() => Navigation.FindRoute(from, to, route, 0.8f) ? route.Corners.Count : 0;
    }

    [Fact]
    public void Ground_that_has_changed_often_is_forgotten()
    {
        // Held until after the collection, so that a tile somebody still uses is among those that
        // changed.
        var held = NavMap.JoinedAt(0, 0);
        var former = Enumerable.Range(0, 30).Select(Build).ToArray();
        GC.Collect();
        // At least the current tile must live on, and at least half of the 30 must be gone.
        Assert.InRange(former.Count(tile => tile.IsAlive), 1, 15);
        GC.KeepAlive(held);

        // By turns on either side of a border.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static WeakReference Build(int i)
        {
            // x is -8 for even i and 8 for odd, so the tiles on both sides of x = 0 change by
            // turns. The method isn't inlined, because a tile left in a local of the caller could
            // survive the collection and spoil the count.
            CastTests.Place<BoxCollider>("post", new Vector3(i % 2 * 16 - 8, 1, 2 + i * 0.4f), box =>
                box.Size = new Vector3(0.1f, 2, 0.1f)).Add<RouteObstacle>();
            NavMap.JoinedAt(-1, 0);
            return new WeakReference(NavMap.JoinedAt(0, 0));
        }
    }

    [Fact]
    public void It_follows_what_moves_and_never_leaves_the_ground()
    {
        var agent = Make(default);
        for (var i = 0; i < 300; i++)
        {
            // The goal runs on to x = 29.9 though the floor ends at 20, so the agent has to wait
            // at the edge nearest to it.
            agent.SetDestination(new Vector3(i * 0.1f, 0, 5));
            Step(1, 1 / 30.0);
        }
        Assert.Equal(new Vector3(20, 0, 5), agent.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.3f);
        // The part of the move that leads off the floor is lost, the part along the edge is kept:
        // z goes from 5 to 2.
        agent.Move(new Vector3(10, 0, -3));
        Assert.Equal(new Vector3(20, 0, 2), agent.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.3f);
        Assert.False(agent.SetDestination(new Vector3(float.NaN, 0, 0)));
        // Warp sets it down on the ground, so the height of 0.5 becomes 0.
        Assert.True(agent.Warp(new Vector3(1, 0.5f, 1)));
        Assert.Equal(new Vector3(1, 0, 1), agent.Transform.Position);
        // Setting the transform directly isn't held to the ground as Move is; the agent notices in
        // the next step that nothing is below it.
        agent.Transform.Position = new Vector3(100, 0, 0);
        Step();
        Assert.False(agent.IsOnMesh);
    }

    [Fact]
    public void Agents_that_cross_keep_apart_and_arrive()
    {
        const int Count = 16;
        var agents = new List<(Agent Agent, Vector3 Goal)>();
        for (var i = 0; i < Count; i++)
        {
            // Sixteen places, 22.5 degrees apart on a circle of radius 8. Each goal lies opposite,
            // so all straight ways meet in the centre at the same time.
            var place = Vector3.Transform(Vector3.UnitZ * 8, Angles.FromEuler(0, 360f * i / Count, 0));
            var agent = Make(place);
            agent.Radius = 0.3f;
            agent.SetDestination(-place);
            agents.Add((agent, -place));
        }
        var nearest = float.MaxValue;
        for (var i = 0; i < 600; i++)
        {
            Step(1, 1 / 30.0);
            foreach (var (one, _) in agents)
            {
                foreach (var (other, _) in agents)
                    nearest = one == other ? nearest : Math.Min(nearest, Vector3.Distance(one.Transform.Position, other.Transform.Position));
            }
        }
        // Two radii of 0.3 would touch at 0.6; some overlap in the crush is allowed, down to 0.4.
        Assert.True(nearest > 0.4f, $"two came as near as {nearest}");
        Assert.All(agents, pair =>
            Assert.True(Vector3.Distance(pair.Agent.Transform.Position, pair.Goal) < 0.1f, $"{pair.Agent.Transform.Position} instead of {pair.Goal}"));
    }

    [Fact]
    public void Nobody_pushes_it_into_whom_it_keeps_out_of()
    {
        var agent = Make(new Vector3(3, 0, 0.1f));
        // A circle of radius 2 around the origin, right across the straight way from x = 3 to -3.
        agent.StaysOutOf = (Vector3.Zero, 2);
        // A row of nine starts just behind the agent and walks the same way, so it is pressed
        // towards the circle.
        for (var i = -4; i <= 4; i++)
            Make(new Vector3(3.4f, 0, i * 0.6f)).SetDestination(new Vector3(-9, 0, i * 0.6f));
        agent.SetDestination(new Vector3(-3, 0, 0));
        for (var i = 0; i < 300; i++)
        {
            Step(1, 1 / 30.0);
            // Checked after every step, with 0.01 to spare for rounding, since a brief push inside
            // would not show at the end.
            Assert.True(agent.Transform.Position.Length() > 1.99f, $"{agent.Transform.Position}");
        }
        Assert.Equal(-3, agent.Transform.Position.X, 1f);
    }
}
