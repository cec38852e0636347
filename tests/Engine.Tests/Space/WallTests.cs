/*
 * Lets walkers press against houses, roots, a barrel and the insides of things, and checks that
 * they get along, stay out or stay above ground. The constructor opens the content and lays a
 * floor with its top at 0. Tests place a prop, take its size from the upper corner of its
 * collider's bounds, and send walkers made by Walker.Make at it.
 */
using System.Numerics;
using Engine.Pictures;
using Engine.Space;

namespace Engine.Tests.Space;

/// <summary>Beams, sills, benches and steps don't hold up whoever walks along a house.</summary>
public class WallTests : EngineTest
{
    public WallTests()
    {
        Time.Provider = new SteppedTime(DateTimeOffset.UnixEpoch);
        Assets.Open(Path.Combine(FindProject(), "content"));
        var floor = new GameObject("Floor").Add<BoxCollider>();
        (floor.Size, floor.Transform.Position) = (new Vector3(90, 2, 90), new Vector3(0, -1, 0));
    }

    [Theory]
    [InlineData("House")]
    [InlineData("HighHouse")]
    [InlineData("HighCottage")]
    [InlineData("Hut")]
    public void Whoever_presses_against_a_house_slides_along_it(string house)
    {
        Assert.NotNull(Assets.Instantiate("Props/" + house));
        var size = Scenes.FindAll<MeshCollider>()[0].Bounds.Max;
        var stuck = new List<string>();
        foreach (var side in new[] { 0, 90, 180, 270 })
        {
            foreach (var turn in new[] { -45, 45 })
            {
                // Wall points out of the side being tested and along runs beside it, to one hand
                // or the other. For side 0 and turn 45 they are +z and +x.
                var (wall, along) = (Ahead(side), Ahead(side + 90) * Math.Sign(turn));
                var (depth, half) = (Vector3.Dot(Vector3.Abs(wall), size), Vector3.Dot(Vector3.Abs(along), size));
                // He starts 0.1 clear of the bounds, as 0.4 less his radius of 0.3 leaves, and 1.6
                // from the rear corner. The target lies slantwise behind the wall, so he presses
                // against it all the way.
                var start = wall * (depth + 0.4f) - along * (half - 1.6f);
                var walker = Walker.Make(start + Vector3.UnitY * 0.05f);
                walker.Target = start + (along - wall) * 60;
                Step(240, 1 / 60.0);
                // Failures are gathered, so that one run names all the sides where he is held up.
                if (Vector3.Dot(walker.Feet, along) < half - 1.2f)
                    stuck.Add($"{side} {turn}: {walker.Feet:0.00}");
                walker.GameObject.Destroy();
            }
        }
        Assert.Equal("", string.Join("\n", stuck));
    }

    [Fact]
    public void Nobody_gets_between_the_roots_of_a_giant()
    {
        Assert.NotNull(Assets.Instantiate("Props/BurntGiant"));
        for (var turn = 0; turn < 360; turn += 10)
        {
            var walker = Walker.Make(Ahead(turn) * 12 + Vector3.UnitY * 0.05f);
            walker.Target = Vector3.Zero;
            Step(200, 1 / 30.0);
            // More than six seconds would be enough to reach the middle from 12 away, so whoever
            // is still beyond 3 was kept out by the roots.
            Assert.True((walker.Feet with { Y = 0 }).Length() > 3, $"{turn}: {walker.Feet}");
            walker.GameObject.DestroyNow();
        }
    }

    [Fact]
    public void Whoever_comes_from_a_stone_steps_over_a_barrel()
    {
        Assert.NotNull(Assets.Instantiate("Props/Barrel"));
        var barrel = Scenes.FindAll<MeshCollider>()[0].Bounds.Max;
        // The stone's top is 0.1 below the barrel's, and its far side touches the barrel, so he
        // meets a low step without a gap.
        var stone = new GameObject("Stone").Add<BoxCollider>();
        (stone.Size, stone.Transform.Position) = (new Vector3(1, 2 * barrel.Y - 0.2f, 1), new Vector3(0, 0, -barrel.Z - 0.5f));
        var walker = Walker.Make(new Vector3(0, barrel.Y, -barrel.Z - 0.5f));
        Step(5);
        walker.Target = new Vector3(0, 0, 5);
        Step(60);
        Assert.InRange(walker.Feet.Z, 4, 6);
    }

    /// <summary>By a save from before it stood there, or by whoever calls him.</summary>
    [Theory]
    [InlineData("Haystack")]
    [InlineData("HighCottage")]
    [InlineData("ColossusHand")]
    public void Whoever_turns_up_inside_a_thing_isnt_pushed_through_the_ground(string thing)
    {
        // The constructor's floor has to go, as it would catch whoever falls through the terrain.
        Scenes.FindAll<BoxCollider>()[0].GameObject.Destroy();
        var terrain = new Terrain { size = new Vector2(60, 60), hills = 0, rim = 0 };
        new GameObject("Ground").Add<TerrainCollider>().Terrain = terrain;
        Assert.NotNull(Assets.Instantiate("Props/" + thing));
        var size = Scenes.FindAll<MeshCollider>()[0].Bounds.Max;
        // Tries starting places 0.4 apart over the whole extent, so some are deep inside the thing
        // and others free.
        for (var x = -size.X; x < size.X; x += 0.4f)
        {
            for (var z = -size.Z; z < size.Z; z += 0.4f)
            {
                var walker = Walker.Make(new Vector3(x, terrain.HeightAt(x, z) + 0.05f, z));
                walker.Target = new Vector3(x, 0, z - 60);
                Step(20);
                // Compared with the ground where he is now, since he may have been pushed aside.
                // The terrain is met only from above, so whoever gets below it goes on falling.
                Assert.True(walker.Feet.Y > terrain.HeightAt(walker.Feet.X, walker.Feet.Z) - 0.1f, $"{x} {z}: {walker.Feet}");
                walker.GameObject.DestroyNow();
            }
        }
    }

    /// <summary>
    /// Turns degrees into a level direction: 0 is +z and 90 is +x.
    /// </summary>
    private static Vector3 Ahead(float turn)
    {
        var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
        return new Vector3(sine, 0, cosine);
    }
}
