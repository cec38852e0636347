using System.Numerics;

namespace Engine.Pictures;

/// <summary>What is left of a block after its corners have been knocked off, each with one blow.</summary>
internal static class BrokenRock
{
    /// <summary>How worn a side is in its middle. What is no rock is less.</summary>
    public const float Inside = 0.25f;

    private const float Foot = 0.16f;
    private const float SlabFoot = 0.05f;
    private const float Large = 0.9f; // metres
    private const int Clefts = 3;
    private const float Level = 0.14f; // blows hit a layer from the side, and it lies on its lower face
    private const float High = 1; // metres
    private const float Leaning = 0.3f; // with upright sides a high layer would be a crate
    private const float Bed = 1.2f; // metres: a layer as wide as that belongs to the rock below the turf
    private const float Raised = 1.6f; // what begins higher lies on other stones
    private const float Root = 2.6f; // metres below level ground, or its underside would hang out of a slope
    private const float Loose = 0.6f; // metres: what is smaller lies on the ground, or on a floor, like the stones around a fire
    private const float Depth = 1.5f; // of what of a stone is above the ground
    private const float Steepest = 0.7f; // how far a slope falls for each metre from the middle of what stands there
    private const float Widening = 0.2f; // how far its sides look up: wherever a slope cuts them it gets wider below
    private const float FromBelow = -0.35f; // nobody sees what such a blow would take
    private const float Chip = 0.12f; // of its half size
    private const float LongEdge = 0.45f; // short ones stay sharp

    // How a stone in the open has split: an upper face, a main one, a side that has lost its last piece, and the back. All lean
    // inwards, so that it is widest where it comes out of the ground.
    private static readonly (Vector3 Way, float Distance)[] faces =
    [
        (new(0.24f, 1, 0.1f), 0.74f),
        (new(0.1f, 0.2f, 1), 0.76f),
        (new(1, 0.55f, -0.2f), 0.74f),
        (new(-0.25f, 0.16f, -1), 0.84f),
        (new(-1, 0.2f, 0.15f), 0.84f),
        (new(0.8f, 0.1f, 0.6f), 0.94f),
        (new(-0.75f, 0.14f, 0.65f), 1.02f),
        (new(0.6f, 0.12f, -0.8f), 1),
    ];

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        var root = RootOf(shape);
        var turn = Angles.FromEuler(shape.turn);
        var block = root > 0 ? Rooted(shape, root, turn) : new HewnBlock(Vector3.Zero, Vector3.One);
        var chance = new Dice(shape.at + shape.size);
        var isHigh = shape.isSlab && !shape.isSmall && shape.size.Y > High;
        if (shape.isSplit)
            Split(block, shape.breaks, ref chance, Widen);
        for (var i = 0; i < shape.breaks && !shape.isSplit; i++)
        {
            var way = GoldenSpiral.WayOf(i, shape.breaks, chance.Around(0.2f), chance.Around(0.6f));
            if (shape.isSlab)
                block.Cut(Widen(Vector3.Normalize(way with { Y = Math.Abs(way.Y) * (isHigh ? Leaning : Level) })), 1.02f + chance.Around(0.14f));
            else if (chance.Around(0.17f) is var off && (root == 0 || way.Y > FromBelow))
                block.Cut(Widen(way), 0.86f + off);
        }
        if (isHigh)
            block.Cut(Vector3.Normalize(new Vector3(chance.Around(0.6f), 1, 1)), 1.12f + chance.Around(0.1f)); // its upper edge has come down
        var tones = chance; // the same from near and far
        List<HewnBlock> blocks = [block];
        if (detail == MeshDetail.Near)
        {
            if (!shape.isSlab && !shape.isSplit && Math.Min(shape.size.X, shape.size.Z) > Large)
                Crack(blocks, ref chance);
            foreach (var part in blocks)
                BreakEdges(part, chance, shape.isSplit ? LongEdge : 0.3f);
        }
        var foot = root > 0 ? 0 : shape.isSlab ? SlabFoot : Foot;
        var isPlain = detail == MeshDetail.Far || detail != MeshDetail.Near && shape.isSmall;
        return isPlain ? ToSolid(blocks, tones, int.MaxValue, Place) : WeatheredRock.ToSolid(blocks, tones, detail == MeshDetail.Near, Place);

        // What is narrow below seems to hover.
        Vector3 Place(Vector3 point) => point * new Vector3(1 - foot * point.Y, 1, 1 - foot * point.Y) * shape.size / 2;

        Vector3 Widen(Vector3 way) => root > 0 ? Widened(way, shape.size, turn) : way;
    }

    // It goes down into the ground, and its sides with it.
    private static HewnBlock Rooted(ModelShape shape, float root, Quaternion turn)
    {
        const float room = 4;
        var deep = root / shape.size.Y;
        var block = new HewnBlock(new Vector3(0, -deep, 0), new Vector3(room, 1 + deep, room));
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            block.Cut(Widened(way, shape.size, turn), 1);
        return block;
    }

    // The way of a side that looks up a little once the stone lies as it is turned.
    private static Vector3 Widened(Vector3 way, Vector3 size, Quaternion turn)
    {
        var outward = Vector3.Normalize(Vector3.Transform(way / size, turn));
        if (outward.Y >= Widening)
            return way;
        var level = Vector3.Normalize(outward with { Y = 0 }) * MathF.Sqrt(1 - Widening * Widening);
        return Vector3.Normalize(Vector3.Transform(level with { Y = Widening }, Quaternion.Inverse(turn)) * size);
    }

    // In metres. What lies on other stones has none.
    private static float RootOf(ModelShape shape)
    {
        var (foot, top) = (shape.at.Y - shape.size.Y / 2, shape.at.Y + shape.size.Y / 2);
        if (shape.isSlab && !shape.isSmall && Math.Min(shape.size.X, shape.size.Z) > Bed && foot < Raised)
            return Math.Max(foot + Root, 0);
        var reach = new Vector2(shape.at.X, shape.at.Z).Length() + Math.Max(shape.size.X, shape.size.Z) / 2;
        return foot < 0 && !shape.isSlab && Math.Max(shape.size.X, shape.size.Z) > Loose ? Math.Max(foot + Math.Max(Depth * top, Steepest * reach), 0.01f) : 0;
    }

    /// <summary>Each side in one tone, and darker away from its edges.</summary>
    /// <param name="large">From so many corners on a side has a middle, which no edge is near to.</param>
    /// <param name="placeOf">Of a point of the block, which reaches from -1 to 1.</param>
    internal static Solid ToSolid(List<HewnBlock> blocks, Dice tones, int large, Func<Vector3, Vector3> placeOf)
    {
        var solid = new Solid { IsOfOneTone = true };
        foreach (var block in blocks.Where(block => block.Sides.Count > 0)) // of a small one nothing may be left
        {
            var (inside, centre) = (block.Middle, placeOf(block.Middle));
            foreach (var side in block.Sides)
            {
                // One tone for each side: within one it would look smeared.
                var heart = side.Aggregate(Vector3.Add) / side.Count;
                var (light, top, outward) = (1 + tones.Around(0.1f), Math.Clamp(0.5f + 0.6f * WayOf(side, inside).Y, 0, 1), placeOf(heart) - centre);
                var first = solid.Points.Count;
                foreach (var corner in side)
                    Add(corner, light, top, large == int.MaxValue ? Inside : Math.Clamp(0.8f + 0.25f * corner.Y, Inside, 1));
                if (side.Count < large)
                {
                    for (var i = 2; i < side.Count; i++)
                        solid.FaceTowards(outward, first, first + i - 1, first + i);
                    continue;
                }
                var middle = Add(heart, light, top, Inside);
                for (var i = 0; i < side.Count; i++)
                    solid.FaceTowards(outward, middle, first + i, first + (i + 1) % side.Count);
            }
        }
        return solid;

        int Add(Vector3 point, float light, float top, float worn)
        {
            solid.Lights.Add(light);
            solid.Tops.Add(top);
            solid.Worn.Add(worn);
            return solid.Add(placeOf(point));
        }
    }

    // Few sides, and each blow after them has only taken a corner.
    private static void Split(HewnBlock block, int blows, ref Dice chance, Func<Vector3, Vector3> widen)
    {
        var mirrored = new Vector3(chance.Around(1) < 0 ? -1 : 1, 1, 1);
        foreach (var (way, distance) in faces)
            block.Cut(widen(Vector3.Normalize(way * mirrored + new Vector3(chance.Around(0.14f), chance.Around(0.1f), chance.Around(0.14f)))), distance + chance.Around(0.07f));
        for (var i = faces.Length; i < blows; i++)
        {
            var way = GoldenSpiral.WayOf(i - faces.Length, blows - faces.Length, chance.Around(0.2f), chance.Around(0.6f));
            way = Vector3.Normalize(way with { Y = 0.3f + Math.Abs(way.Y) });
            block.Cut(way, block.Sides.Max(side => side.Max(corner => Vector3.Dot(corner, way))) - Chip - chance.Around(0.06f));
        }
    }

    // What is as large as a door has clefts, and from each of its parts another piece has broken.
    private static void Crack(List<HewnBlock> blocks, ref Dice chance)
    {
        for (var i = 0; i < Clefts; i++)
        {
            var way = i % 2 == 0 ? new Vector3(1, chance.Around(0.5f), chance.Around(1)) : new Vector3(chance.Around(0.4f), 1, chance.Around(0.4f));
            var rest = blocks[0].Split(way, new Vector3(chance.Around(0.35f), 0.15f + chance.Around(0.35f), chance.Around(0.35f)), default);
            blocks.Add(rest);
            blocks.RemoveAll(block => block.Sides.Count < 4);
            blocks.Reverse(); // the other part next
        }
        foreach (var block in blocks)
        {
            var (inside, side) = (block.Middle, block.Sides.MaxBy(side => side.Average(corner => (corner with { Y = Math.Max(corner.Y, -1) }).Length()))!); // a face, and no joint
            var way = Vector3.Normalize(WayOf(side, inside) + new Vector3(chance.Around(0.35f), chance.Around(0.35f), chance.Around(0.35f)));
            block.Cut(way, block.Sides.Max(side => side.Max(corner => Vector3.Dot(corner, way))) - 0.1f - chance.Around(0.04f));
        }
        blocks.RemoveAll(block => block.Sides.Count < 4);
    }

    // Frost takes the upper ones first, here more and there less.
    private static void BreakEdges(HewnBlock block, Dice chance, float least)
    {
        var (edges, inside) = (new List<(Vector3 Way, Vector3 Place)>(), block.Middle);
        for (var i = 0; i < block.Sides.Count; i++)
        {
            for (var j = i + 1; j < block.Sides.Count; j++)
            {
                var shared = block.Sides[i].Where(corner => block.Sides[j].Exists(other => Vector3.DistanceSquared(corner, other) < 1e-6f)).ToArray();
                if (shared.Length == 2 && shared[0].Y + shared[1].Y > 0.6f && Vector3.Distance(shared[0], shared[1]) > least)
                    edges.Add((WayOf(block.Sides[i], inside) + WayOf(block.Sides[j], inside), (shared[0] + shared[1]) / 2));
            }
        }
        foreach (var (way, place) in edges)
        {
            var blow = Vector3.Normalize(way) + new Vector3(chance.Around(0.25f), chance.Around(0.25f), chance.Around(0.25f));
            block.Cut(blow, Vector3.Lerp(inside, place, 0.92f + chance.Around(0.05f)));
        }
    }

    private static Vector3 WayOf(List<Vector3> side, Vector3 inside)
    {
        var way = Vector3.Normalize(Vector3.Cross(side[1] - side[0], side[2] - side[0]));
        return Vector3.Dot(way, side[0] - inside) < 0 ? -way : way;
    }
}
