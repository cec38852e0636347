using System.Numerics;
using Engine;
using Engine.Pictures;

public class MountainRangeTests : ContentTest
{
    [Fact]
    public void Nobody_sees_under_the_mountains()
    {
        Open(("Basin", """
            definition Terrain
            size: 200 200
            rim: 24
            rimWidth: 30
            peaks: 40
            shapes:
              - { kind: Flat, at: [97 12.5], radius: 1, soft: 2, height: 3 }
              - { kind: Flat, at: [-31.5 -97], radius: 1, soft: 2, height: 3 }
            """));
        var terrain = Assets.Load<Terrain>("Basin")!;
        var along = 0;
        foreach (var mesh in MountainRange.Make(terrain))
        {
            for (var i = 0; i < mesh.Indices.Length; i += 3)
            {
                for (var side = 0; side < 3; side++)
                {
                    var (a, b) = (mesh.Vertices[mesh.Indices[i + side]].Position, mesh.Vertices[mesh.Indices[i + (side + 1) % 3]].Position);
                    if (!IsOnEdge(a, b))
                        continue;
                    along++;
                    for (var share = 0f; share <= 1; share += 0.1f)
                    {
                        var place = Vector3.Lerp(a, b, share);
                        Assert.True(terrain.HeightAt(place.X, place.Z) >= place.Y, $"there is a gap at {place}");
                    }
                }
            }
        }
        Assert.True(along > 50);
    }

    [Fact]
    public void No_mountain_is_a_needle()
    {
        Open(("Needle", """
            definition Terrain
            size: 200 200
            rim: 24
            rimWidth: 30
            peaks: 40
            summits:
              - { at: 260 0, height: 200, radius: 4 }
            """));
        var high = MountainRange.Make(Assets.Load<Terrain>("Needle")!).SelectMany(mesh => mesh.Vertices).Select(vertex => vertex.Position).Where(corner => corner.Y > 100).ToArray();
        Assert.Equal(200, high.Max(corner => corner.Y), 1f);
        Assert.True(high.Max(corner => corner.Z) - high.Min(corner => corner.Z) > 50, "it is too slim in the middle");
    }

    private static bool IsOnEdge(Vector3 a, Vector3 b) =>
        Math.Max(Math.Abs(a.X), Math.Abs(a.Z)) < 100.01f && Math.Max(Math.Abs(b.X), Math.Abs(b.Z)) < 100.01f;
}
