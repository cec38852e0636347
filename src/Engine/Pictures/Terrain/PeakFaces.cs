using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Faces of mountains that look up or aside, each in one colour. Large ones are split until they are as fine as trees before
/// them: their edges stray a little, so that ridges are rugged. Snow keeps off what is steep, and firs stand on what is low.
/// </summary>
internal sealed class PeakFaces(Terrain terrain)
{
    private const float Longest = 11.5f; // metres from corner to corner
    private const float Rugged = 0.13f; // of an edge's length, to both sides
    private const float Shelf = 0.67f; // looks up enough to hold snow
    private const float Steep = 12; // metres that snow begins higher on a wall than on level ground; with more it would lie in shards
    private const float Patch = 9; // metres
    private const float Wooded = 0.5f; // looks up enough for trees

    private readonly List<MeshVertex> vertices = [];

    /// <summary>Two faces, of which the first pair of corners lies lower. Each corner comes with how far above the snow's edge it is.</summary>
    public void AddSquare(Corner a, Corner b, Corner c, Corner d)
    {
        // All of its faces look to the side that the square does, also where one of them hangs over: turned round it would be a hole.
        if (Vector3.Cross(d.Place - a.Place, c.Place - b.Place).Y < 0)
            (a, b, c, d) = (b, a, d, c);
        // Split along the shorter way, which is the one along the ridge.
        if (Vector3.DistanceSquared(a.Place, d.Place) < Vector3.DistanceSquared(b.Place, c.Place))
        {
            Split(a, b, d, LevelOf(a, b, d));
            Split(a, d, c, LevelOf(a, d, c));
        }
        else
        {
            Split(a, b, c, LevelOf(a, b, c));
            Split(b, d, c, LevelOf(b, d, c));
        }

        static float LevelOf(Corner a, Corner b, Corner c) =>
            Math.Abs(Vector3.Normalize(Vector3.Cross(b.Place - a.Place, c.Place - a.Place)).Y);
    }

    public Mesh ToMesh()
    {
        var mesh = new Mesh { Name = "mountains" };
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]);
        return mesh;
    }

    // At its longest edge. Whoever shares that splits it at the same place, or there would be gaps.
    private void Split(Corner a, Corner b, Corner c, float level)
    {
        var (ab, bc, ca) = (Vector3.DistanceSquared(a.Place, b.Place), Vector3.DistanceSquared(b.Place, c.Place), Vector3.DistanceSquared(c.Place, a.Place));
        if (Math.Max(ab, Math.Max(bc, ca)) < Longest * Longest)
        {
            Add(a, b, c, level);
            return;
        }
        if (bc > ab && bc >= ca)
            (a, b, c) = (b, c, a);
        else if (ca > ab)
            (a, b, c) = (c, a, b);
        var middle = Between(a, b);
        Split(a, middle, c, level);
        Split(middle, b, c, level);
    }

    private Corner Between(Corner a, Corner b)
    {
        var place = (a.Place + b.Place) / 2;
        if (a.IsFoot || b.IsFoot)
            return new Corner(place, (a.AboveSnow + b.AboveSnow) / 2, a.IsFoot && b.IsFoot);
        var far = Vector3.Distance(a.Place, b.Place) * Rugged;
        var stray = new Vector3(Chance(0), Chance(30), Chance(60)) * far;
        return new Corner(place + stray, (a.AboveSnow + b.AboveSnow) / 2 + stray.Y);

        float Chance(float from) => 2 * terrain.Noise(place.X * 0.7f + from, place.Z * 0.7f + place.Y * 0.3f) - 1;
    }

    private void Add(Corner a, Corner b, Corner c, float level)
    {
        var cross = Vector3.Cross(b.Place - a.Place, c.Place - a.Place);
        if (cross.LengthSquared() < 1e-4f)
            return;
        var (normal, middle) = (Vector3.Normalize(cross), (a.Place + b.Place + c.Place) / 3);
        var patch = terrain.Noise(middle.X / Patch, middle.Z / Patch);
        // By how steep all of it is, not each face: a cap has no holes.
        var snow = (a.AboveSnow + b.AboveSnow + c.AboveSnow) / 3 + Steep * (level - Shelf);
        AddFace(a.Place, b.Place, c.Place, normal, terrain.PeakColour(middle, normal.Y, snow > 0));
        if (normal.Y > Wooded && !(a.IsFoot || b.IsFoot || c.IsFoot) && terrain.IsPeakWooded(middle))
            AddFir(middle, 6.5f + 5 * patch, terrain.firs * (0.85f + 0.3f * patch));
    }

    // Two skirts are enough to be a tree from there.
    private void AddFir(Vector3 foot, float height, Colour colour)
    {
        const int sides = 4;
        foreach (var (from, to, wide) in (ReadOnlySpan<(float, float, float)>)[(0, 0.7f, 0.23f), (0.42f, 1, 0.15f)])
        {
            var top = foot + Vector3.UnitY * (to * height);
            for (var i = 0; i < sides; i++)
            {
                var (a, b) = (Around(i), Around(i + 1));
                AddFace(a, top, b, Vector3.Normalize(Vector3.Cross(top - a, b - a)), colour);
            }

            Vector3 Around(int side)
            {
                var (sin, cos) = MathF.SinCos(side % sides * MathF.Tau / sides + foot.X);
                return foot + new Vector3(cos * wide, from, sin * wide) * height;
            }
        }
    }

    private void AddFace(Vector3 a, Vector3 b, Vector3 c, Vector3 normal, Colour colour)
    {
        if (!IsSeen(a, normal))
            return;
        foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
            vertices.Add(new MeshVertex { Position = corner, Normal = normal, Colour = colour.ToBytes() });
    }

    // Nobody gets behind them, so half of each summit and of each fir can be left out.
    private bool IsSeen(Vector3 place, Vector3 normal)
    {
        for (var i = 0; i < 8; i++)
        {
            var corner = terrain.middle + terrain.size / 2 * new Vector2(i % 2 * 2 - 1, i / 2 % 2 * 2 - 1);
            if (Vector3.Dot(new Vector3(corner.X, terrain.level + i / 4 * 2 * terrain.rim, corner.Y) - place, normal) > 0)
                return true;
        }
        return false;
    }

    /// <summary>Where the land ends, mountains begin with a straight foot.</summary>
    internal readonly record struct Corner(Vector3 Place, float AboveSnow, bool IsFoot = false);
}
