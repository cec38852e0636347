/*
 * Builds mountains around small test terrains with MountainRange.Make and checks the meshes that
 * come back: no gap at the seam with the ground, no summit too slim, no hole below a crest. Each
 * test writes its own terrain definition through Open, loads it from Assets and then only reads
 * the corners. IsOnEdge picks out the seam, and Meets casts the rays that look for sky.
 */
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
        // Counts the seam edges, so that the test can't pass by having found none.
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
                        // The ground may dip between two corners, so points along the edge are
                        // compared, too.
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
        // The summit lies beyond the border in x, so its width as seen from the terrain is along
        // z.
        Assert.True(high.Max(corner => corner.Z) - high.Min(corner => corner.Z) > 50, "it is too slim in the middle");
    }

    [Fact]
    public void No_sky_is_seen_through_them()
    {
        Open(("Basin", """
            definition Terrain
            size: 200 200
            rim: 24
            rimWidth: 30
            peaks: 46
            summits:
              - { at: 0 -190, height: 150, radius: 70 }
              - { at: -170 40, height: 150, radius: 80, broken: 72, slant: 0.5 0.7 }
            """));
        var terrain = Assets.Load<Terrain>("Basin")!;
        // Takes three vertices in a row as one face, without the indices, so this holds only for
        // meshes whose faces share no vertices.
        var faces = MountainRange.Make(terrain).SelectMany(mesh => mesh.Vertices).Select(corner => corner.Position).Chunk(3).ToArray();
        var eye = new Vector3(terrain.middle.X, terrain.level + terrain.rim, terrain.middle.Y);
        var holes = new List<string>();
        for (var yaw = 0; yaw < 360; yaw += 3)
        {
            var isBelowCrest = false;
            // Goes down from 45 degrees: the first hit is the crest, and from there each lower ray
            // must hit, too. Misses above the crest are plain sky.
            for (var pitch = 45; pitch >= 4; pitch--)
            {
                var way = Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromYawPitchRoll(yaw * MathF.PI / 180, -pitch * MathF.PI / 180, 0));
                var isHit = Array.Exists(faces, face => Meets(face, eye, way));
                if (isBelowCrest && !isHit)
                    holes.Add($"{yaw} {pitch}");
                isBelowCrest |= isHit;
            }
        }
        Assert.Empty(holes);
    }

    /// <summary>
    /// The terrain reaches from -100 to 100; the 0.01 allows for rounding.
    /// </summary>
    private static bool IsOnEdge(Vector3 a, Vector3 b) =>
        Math.Max(Math.Abs(a.X), Math.Abs(a.Z)) < 100.01f && Math.Max(Math.Abs(b.X), Math.Abs(b.Z)) < 100.01f;

    // From before: from behind a face isn't drawn.
    private static bool Meets(Vector3[] face, Vector3 eye, Vector3 way)
    {
        var (ab, ac) = (face[1] - face[0], face[2] - face[0]);
        var across = Vector3.Cross(way, ac);
        var facing = Vector3.Dot(ab, across);
        if (facing <= 0)
            return false;
        var from = eye - face[0];
        var u = Vector3.Dot(from, across);
        var along = Vector3.Cross(from, ab);
        var v = Vector3.Dot(way, along);
        // u and v are left undivided and so are compared with facing, their divisor. The last term
        // drops faces behind the eye.
        return u >= 0 && v >= 0 && u + v <= facing && Vector3.Dot(ac, along) > 0;
    }
}
