using System.Numerics;

namespace Engine.Pictures;

/// <summary>What is left of a block after its corners have been knocked off, each with one blow.</summary>
internal static class BrokenRock
{
    private const float Foot = 0.16f;
    private const float SlabFoot = 0.05f;
    private const float Large = 1.1f; // metres
    private const float Inside = 0.25f; // of a side; what is no rock has less
    private const float Level = 0.14f; // blows hit a layer from the side, and it lies on its lower face

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        var block = new HewnBlock(Vector3.Zero, Vector3.One);
        var chance = new Dice(shape.at + shape.size);
        for (var i = 0; i < shape.breaks; i++)
        {
            var way = GoldenSpiral.WayOf(i, shape.breaks, chance.Around(0.2f), chance.Around(0.6f));
            if (shape.isSlab)
                block.Cut(Vector3.Normalize(way with { Y = Math.Abs(way.Y) * Level }), 1.02f + chance.Around(0.14f));
            else
                block.Cut(way, 0.86f + chance.Around(0.17f));
        }
        var tones = chance; // the same from near and far
        if (detail == MeshDetail.Near)
        {
            if (Math.Min(shape.size.X, shape.size.Z) > Large)
                Splinter(block, chance);
            BreakEdges(block, chance);
        }
        var foot = shape.isSlab ? SlabFoot : Foot;
        return ToSolid(block, tones, detail == MeshDetail.Far ? int.MaxValue : 0, point => point * new Vector3(1 - foot * point.Y, 1, 1 - foot * point.Y) * shape.size / 2); // what is narrow below seems to hover
    }

    /// <summary>Each side in one tone, and darker away from its edges.</summary>
    /// <param name="large">From so many corners on a side has a middle, which no edge is near to.</param>
    /// <param name="placeOf">Of a point of the block, which reaches from -1 to 1.</param>
    internal static Solid ToSolid(HewnBlock block, Dice tones, int large, Func<Vector3, Vector3> placeOf)
    {
        var solid = new Solid { IsOfOneTone = true };
        foreach (var side in block.Sides)
        {
            // One tone for each side: within one it would look smeared.
            var heart = side.Aggregate(Vector3.Add) / side.Count;
            var (light, top) = (1 + tones.Around(0.1f), Math.Clamp(0.5f + 0.6f * WayOf(side).Y, 0, 1));
            var first = solid.Points.Count;
            foreach (var corner in side)
                Add(corner, light, top, large == int.MaxValue ? Inside : Math.Clamp(0.8f + 0.25f * corner.Y, Inside, 1));
            if (side.Count < large)
            {
                for (var i = 2; i < side.Count; i++)
                    solid.Face(first, first + i - 1, first + i);
                continue;
            }
            var middle = Add(heart, light, top, Inside);
            for (var i = 0; i < side.Count; i++)
                solid.Face(middle, first + i, first + (i + 1) % side.Count);
        }
        solid.TurnOutward();
        return solid;

        int Add(Vector3 point, float light, float top, float worn)
        {
            solid.Lights.Add(light);
            solid.Tops.Add(top);
            solid.Worn.Add(worn);
            return solid.Add(placeOf(point));
        }
    }

    // A side as large as a door has lost a few thin pieces.
    private static void Splinter(HewnBlock block, Dice chance)
    {
        foreach (var normal in block.Sides.ConvertAll(WayOf))
        {
            var way = Vector3.Normalize(normal + new Vector3(chance.Around(0.3f), chance.Around(0.3f), chance.Around(0.3f)));
            block.Cut(way, block.Sides.Max(side => side.Max(corner => Vector3.Dot(corner, way))) - 0.045f - chance.Around(0.03f));
        }
    }

    // Frost takes the upper ones first, here more and there less.
    private static void BreakEdges(HewnBlock block, Dice chance)
    {
        var edges = new List<(Vector3 Way, Vector3 Place)>();
        for (var i = 0; i < block.Sides.Count; i++)
        {
            for (var j = i + 1; j < block.Sides.Count; j++)
            {
                var shared = block.Sides[i].Where(corner => block.Sides[j].Exists(other => Vector3.DistanceSquared(corner, other) < 1e-6f)).ToArray();
                if (shared.Length == 2 && shared[0].Y + shared[1].Y > 0.6f && Vector3.Distance(shared[0], shared[1]) > 0.3f)
                    edges.Add((WayOf(block.Sides[i]) + WayOf(block.Sides[j]), (shared[0] + shared[1]) / 2));
            }
        }
        foreach (var (way, place) in edges)
        {
            var blow = Vector3.Normalize(way) + new Vector3(chance.Around(0.25f), chance.Around(0.25f), chance.Around(0.25f));
            block.Cut(blow, place * (0.92f + chance.Around(0.05f)));
        }
    }

    private static Vector3 WayOf(List<Vector3> side)
    {
        var way = Vector3.Normalize(Vector3.Cross(side[1] - side[0], side[2] - side[0]));
        return Vector3.Dot(way, side[0]) < 0 ? -way : way;
    }
}
