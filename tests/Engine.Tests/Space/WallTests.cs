using System.Numerics;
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
                var (wall, along) = (Ahead(side), Ahead(side + 90) * Math.Sign(turn));
                var (depth, half) = (Vector3.Dot(Vector3.Abs(wall), size), Vector3.Dot(Vector3.Abs(along), size));
                var start = wall * (depth + 0.4f) - along * (half - 1.6f);
                var walker = Walker.Make(start + Vector3.UnitY * 0.05f);
                walker.Target = start + (along - wall) * 60;
                Step(240, 1 / 60.0);
                if (Vector3.Dot(walker.Feet, along) < half - 1.2f)
                    stuck.Add($"{side} {turn}: {walker.Feet:0.00}");
                walker.GameObject.Destroy();
            }
        }
        Assert.Equal("", string.Join("\n", stuck));
    }

    private static Vector3 Ahead(float turn)
    {
        var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
        return new Vector3(sine, 0, cosine);
    }
}
