using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Slopes of mountains, from corners that lie along ridges and gullies. Between those run ribs, which snow leaves bare. Large faces are
/// split until they are as fine as trees before them: their edges stray a little, so that ridges are rugged. Light follows the slope as much
/// as the face, or it would be folded paper. Firs stand on what is low.
/// </summary>
internal sealed class PeakFaces(Terrain terrain)
{
    private const float Longest = 13; // metres from corner to corner
    private const float Juts = 0.2f; // a rib out of the slope, as a share of the way from a ridge to the next gully
    private const float Notched = 0.2f; // how much of that is left along a crest, or it would have the teeth of a comb
    private const float Swept = 6; // metres that snow begins higher on a rib than in the furrow beside it
    private const float Rugged = 0.13f; // of an edge's length, to both sides
    private const float Own = 0.55f; // how much of its own way a face keeps beside that of the slope
    private const float Shelf = 0.67f; // looks up enough to hold snow
    private const float Steep = 12; // metres that snow begins higher on a wall than on level ground; with more it would lie in shards
    private const float Patch = 9; // metres
    private const float Wooded = 0.5f; // looks up enough for trees
    private const float Bare = -100; // above the snow's edge: none lies there

    private readonly List<MeshVertex> vertices = [];

    /// <summary>
    /// What lies between some columns of corners, of which the one after the last is the first again. Even columns are ridges.
    /// </summary>
    public void Add(Corner[,] corners, int first, int end)
    {
        for (var column = first; column < end; column++)
        {
            for (var row = 0; row < corners.GetLength(1) - 1; row++)
                AddRibbed(Find(column, row), Find(column + 1, row), Find(column, row + 1), Find(column + 1, row + 1));
        }

        Corner Find(int column, int row)
        {
            var (count, last) = (corners.GetLength(0), corners.GetLength(1) - 1);
            var along = At(column + 1, Math.Max(row, 1)) - At(column + count - 1, Math.Max(row, 1)); // summits begin in one point
            var slope = Vector3.Normalize(Vector3.Cross(along, At(column, Math.Min(row + 1, last)) - At(column, Math.Max(row - 1, 0))));
            return corners[column % count, row] with { Slope = slope.Y < 0 ? -slope : slope, Across = column - first, Ridge = 1 - column % 2 };

            Vector3 At(int column, int row) => corners[column % count, row].Place;
        }
    }

    /// <summary>One of a slope that needs no finer ones. The last columns are followed by the first again.</summary>
    public void AddFine(Corner a, Corner b, Corner c)
    {
        var last = Math.Max(a.Across, Math.Max(b.Across, c.Across));
        Add(Beside(a), Beside(b), Beside(c));

        Corner Beside(Corner corner) => last - corner.Across > 7 ? corner with { Across = corner.Across + 14 } : corner;
    }

    public Mesh ToMesh()
    {
        var mesh = new Mesh { Name = "mountains" };
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]);
        return mesh;
    }

    private void AddRibbed(Corner a, Corner b, Corner c, Corner d)
    {
        var (high, low) = (a, c);
        for (var part = 1; part <= 3; part++)
        {
            var (nextHigh, nextLow) = part < 3 ? (OnRib(a, b, part), OnRib(c, d, part)) : (b, d);
            AddSquare(high, nextHigh, low, nextLow);
            (high, low) = (nextHigh, nextLow);
        }
    }

    // Two between a ridge and a gully: beside the ridge a furrow, beside the gully a rib. The rows above and below share them.
    private Corner OnRib(Corner a, Corner b, int part)
    {
        var share = part / 3f;
        var place = Vector3.Lerp(a.Place, b.Place, share);
        var slope = Vector3.Normalize(Vector3.Lerp(a.Slope, b.Slope, share));
        var isRib = float.Lerp(a.Ridge, b.Ridge, share) < 0.5f;
        var strong = a.IsFoot || b.IsFoot ? 0 : (isRib ? 1 : -1) * (0.3f + 1.2f * terrain.Noise(place.X * 0.31f, place.Z * 0.31f + 70));
        if (a.IsCrest && b.IsCrest)
            strong *= Notched;
        return new Corner(place + slope * (strong * Juts * ((a.Place - b.Place) with { Y = 0 }).Length()), float.Lerp(a.AboveSnow, b.AboveSnow, share) - strong * Swept, a.IsFoot && b.IsFoot, a.IsCrest && b.IsCrest)
        {
            Slope = slope,
            Across = float.Lerp(a.Across, b.Across, share),
            Ridge = isRib ? 0.75f : 0.25f,
        };
    }

    private void AddSquare(Corner a, Corner b, Corner c, Corner d)
    {
        // All of its faces look to the side that the square does, also where one of them hangs over: turned round it would be a hole.
        if (Vector3.Cross(d.Place - a.Place, c.Place - b.Place).Y < 0)
            (a, b, c, d) = (b, a, d, c);
        // Split along the shorter way, which is the one along the ridge.
        if (Vector3.DistanceSquared(a.Place, d.Place) < Vector3.DistanceSquared(b.Place, c.Place))
        {
            Split(a, b, d);
            Split(a, d, c);
        }
        else
        {
            Split(a, b, c);
            Split(b, d, c);
        }
    }

    // At its longest edge. Whoever shares that splits it at the same place, or there would be gaps.
    private void Split(Corner a, Corner b, Corner c)
    {
        var (ab, bc, ca) = (Vector3.DistanceSquared(a.Place, b.Place), Vector3.DistanceSquared(b.Place, c.Place), Vector3.DistanceSquared(c.Place, a.Place));
        if (Math.Max(ab, Math.Max(bc, ca)) < Longest * Longest)
        {
            Add(a, b, c);
            return;
        }
        if (bc > ab && bc >= ca)
            (a, b, c) = (b, c, a);
        else if (ca > ab)
            (a, b, c) = (c, a, b);
        var middle = Between(a, b);
        Split(a, middle, c);
        Split(middle, b, c);
    }

    private Corner Between(Corner a, Corner b)
    {
        var place = (a.Place + b.Place) / 2;
        var between = new Corner(place, (a.AboveSnow + b.AboveSnow) / 2, a.IsFoot && b.IsFoot)
        {
            Slope = Vector3.Normalize(a.Slope + b.Slope),
            Across = (a.Across + b.Across) / 2,
            Ridge = (a.Ridge + b.Ridge) / 2,
        };
        if (a.IsFoot || b.IsFoot)
            return between;
        var far = Vector3.Distance(a.Place, b.Place) * Rugged;
        var stray = new Vector3(Chance(0), Chance(30), Chance(60)) * far;
        return between with { Place = place + stray, AboveSnow = between.AboveSnow + stray.Y };

        float Chance(float from) => 2 * terrain.Noise(place.X * 0.7f + from, place.Z * 0.7f + place.Y * 0.3f) - 1;
    }

    private void Add(Corner a, Corner b, Corner c)
    {
        var cross = Vector3.Cross(b.Place - a.Place, c.Place - a.Place);
        if (cross.LengthSquared() < 1e-4f)
            return;
        var (normal, middle) = (Vector3.Normalize(cross), (a.Place + b.Place + c.Place) / 3);
        AddFace(a, b, c, normal, terrain.PeakColour(middle, normal.Y));
        if (normal.Y <= Wooded || a.IsFoot || b.IsFoot || c.IsFoot || !terrain.IsPeakWooded(middle))
            return;
        AddFir(Vector3.Lerp(middle, a.Place, 0.5f));
    }

    // Two skirts are enough to be a tree from there. Old and young stand side by side: all of one height would be a row of spikes.
    private void AddFir(Vector3 foot)
    {
        const int sides = 3;
        var patch = terrain.Noise(foot.X / Patch, foot.Z / Patch);
        var height = (3.2f + 2.2f * patch) * (0.6f + 0.8f * terrain.Noise(foot.X * 1.7f, foot.Z * 1.7f));
        var colour = terrain.firs * (0.85f + 0.3f * patch);
        foreach (var (from, to, wide) in (ReadOnlySpan<(float, float, float)>)[(0, 0.66f, 0.3f), (0.4f, 1, 0.19f)])
        {
            var top = foot + Vector3.UnitY * (to * height);
            for (var i = 0; i < sides; i++)
            {
                var (a, b) = (Around(i), Around(i + 1));
                var normal = Vector3.Normalize(Vector3.Cross(top - a, b - a));
                AddFace(Leaf(a), Leaf(top), Leaf(b), normal, colour);

                Corner Leaf(Vector3 place) => new(place, Bare) { Slope = normal, Ridge = 1 };
            }

            Vector3 Around(int side)
            {
                var (sin, cos) = MathF.SinCos(side % sides * MathF.Tau / sides + foot.X + 2 * from);
                return foot + new Vector3(cos * wide, from, sin * wide) * height;
            }
        }
    }

    private void AddFace(Corner a, Corner b, Corner c, Vector3 normal, Colour colour)
    {
        if (!IsSeen(a.Place, normal))
            return;
        foreach (var corner in (ReadOnlySpan<Corner>)[a, b, c])
        {
            var snow = corner.AboveSnow + Steep * (corner.Slope.Y - Shelf);
            vertices.Add(new MeshVertex
            {
                Position = corner.Place,
                Normal = Vector3.Normalize(Vector3.Lerp(corner.Slope, normal, Own)),
                Colour = colour.ToBytes(),
                // As mountain.vert reads them.
                BoneA = (byte)Math.Clamp(128 + 4 * snow, 0, 255),
                BoneB = (byte)(12 * corner.Across),
                Blend = (byte)(255 * corner.Ridge),
            });
        }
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

    /// <summary>With how far above the snow's edge it is. Where the land ends, mountains begin with a straight foot.</summary>
    internal readonly record struct Corner(Vector3 Place, float AboveSnow, bool IsFoot = false, bool IsCrest = false)
    {
        /// <summary>The way that the whole slope looks to there.</summary>
        public Vector3 Slope { get; init; }

        /// <summary>How many columns from the first.</summary>
        public float Across { get; init; }

        /// <summary>0 in a gully, 1 on a ridge.</summary>
        public float Ridge { get; init; }
    }
}
