using System.Numerics;

namespace Engine.Pictures;

/// <summary>Faces of mountains that look up or aside, each in one colour. Where snow ends they are cut in two, along a jagged line.</summary>
internal sealed class PeakFaces(Terrain terrain)
{
    private const float Jag = 0.5f; // of the way to the next corner
    private const float Scatter = 13; // metres

    private readonly List<MeshVertex> vertices = [];

    /// <summary>Two faces, of which the first pair of corners lies lower. Each corner comes with how far above the snow's edge it is.</summary>
    public void AddSquare(Corner a, Corner b, Corner c, Corner d)
    {
        // Split along the shorter way, which is the one along the ridge.
        if (Vector3.DistanceSquared(a.Place, d.Place) < Vector3.DistanceSquared(b.Place, c.Place))
        {
            Cut(a, b, d);
            Cut(a, d, c);
        }
        else
        {
            Cut(a, b, c);
            Cut(b, d, c);
        }
    }

    public Mesh ToMesh()
    {
        var mesh = new Mesh { Name = "mountains" };
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]);
        return mesh;
    }

    private void Cut(Corner a, Corner b, Corner c)
    {
        // Until the first is alone on its side of the edge.
        for (var i = 0; i < 2 && (b.IsWhite != c.IsWhite || a.IsWhite == b.IsWhite); i++)
            (a, b, c) = (b, c, a);
        if (a.IsWhite == b.IsWhite)
        {
            Add(a.Place, b.Place, c.Place, a.IsWhite);
            return;
        }
        var (ab, ac) = (EdgeBetween(a, b), EdgeBetween(a, c));
        // Both lie in the same face, so only its colour has teeth.
        var (first, second) = (Stray(Vector3.Lerp(ab, ac, 0.3f), a.Place), Stray(Vector3.Lerp(ab, ac, 0.64f), Vector3.Lerp(b.Place, c.Place, 0.6f)));
        Add(a.Place, ab, first, a.IsWhite);
        Add(a.Place, first, second, a.IsWhite);
        Add(a.Place, second, ac, a.IsWhite);
        Add(ab, b.Place, first, b.IsWhite);
        Add(first, b.Place, second, b.IsWhite);
        Add(b.Place, c.Place, second, b.IsWhite);
        Add(second, c.Place, ac, b.IsWhite);

        Vector3 Stray(Vector3 place, Vector3 towards) =>
            Vector3.Lerp(place, towards, Jag * terrain.Noise(place.X / Scatter, place.Z / Scatter));

        static Vector3 EdgeBetween(Corner from, Corner to) => Vector3.Lerp(from.Place, to.Place, from.AboveSnow / (from.AboveSnow - to.AboveSnow));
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

    internal readonly record struct Corner(Vector3 Place, float AboveSnow)
    {
        public bool IsWhite => AboveSnow > 0;
    }
}
