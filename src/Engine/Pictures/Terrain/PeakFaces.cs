using System.Numerics;

namespace Engine.Pictures;

/// <summary>Faces of mountains that look up or aside, each in one colour, so that snow ends along edges.</summary>
internal sealed class PeakFaces(Terrain terrain)
{
    private const float LongestTongue = 16; // metres

    private readonly List<MeshVertex> vertices = [];

    /// <summary>Two faces, of which the first pair of corners lies lower. Snow runs down some gullies farther than down others.</summary>
    public void AddSquare(Vector3 a, Vector3 b, Vector3 c, Vector3 d, int gully)
    {
        var hasSnow = terrain.HasPeakSnow((a + b + c + d) / 4, LongestTongue * terrain.Noise(gully * 0.71f, 90));
        // Split along the shorter way, which is the one along the ridge.
        if (Vector3.DistanceSquared(a, d) < Vector3.DistanceSquared(b, c))
        {
            Add(a, b, d, hasSnow);
            Add(a, d, c, hasSnow);
        }
        else
        {
            Add(a, b, c, hasSnow);
            Add(b, d, c, hasSnow);
        }
    }

    public Mesh ToMesh()
    {
        var mesh = new Mesh { Name = "mountains" };
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]);
        return mesh;
    }

    private void Add(Vector3 a, Vector3 b, Vector3 c, bool hasSnow)
    {
        var cross = Vector3.Cross(b - a, c - a);
        if (cross.LengthSquared() < 1e-4f)
            return;
        if (cross.Y < 0)
            (b, c, cross) = (c, b, -cross);
        var normal = Vector3.Normalize(cross);
        var colour = terrain.PeakColour((a + b + c) / 3, normal.Y, hasSnow).ToBytes();
        foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
            vertices.Add(new MeshVertex { Position = corner, Normal = normal, Colour = colour });
    }
}
