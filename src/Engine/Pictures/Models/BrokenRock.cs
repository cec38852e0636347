using System.Numerics;

namespace Engine.Pictures;

/// <summary>What is left of a block after its corners have been knocked off, each with one blow.</summary>
internal static class BrokenRock
{
    private const float Foot = 0.16f;

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        var sides = MakeBlock();
        var chance = new Dice(shape.at + shape.size);
        for (var i = 0; i < shape.breaks; i++)
        {
            var way = GoldenSpiral.WayOf(i, shape.breaks, chance.Around(0.2f), chance.Around(0.6f));
            Cut(sides, way, 0.86f + chance.Around(0.17f));
        }
        // Weather rounds what sticks out, which only shows from near.
        for (var i = 0; i < shape.breaks && detail == MeshDetail.Near; i++)
        {
            var way = Vector3.Normalize(new Vector3(chance.Around(1), chance.Around(1) + 0.3f, chance.Around(1)));
            Cut(sides, way, sides.Max(side => side.Max(corner => Vector3.Dot(corner, way))) - 0.045f + chance.Around(0.025f));
        }
        var solid = new Solid();
        foreach (var side in sides)
        {
            if (detail == MeshDetail.Far)
            {
                var first = solid.Points.Count;
                foreach (var corner in side)
                    Add(corner, 1.02f);
                for (var i = 2; i < side.Count; i++)
                    solid.Face(first, first + i - 1, first + i);
                continue;
            }
            // Edges are worn, and therefore lighter.
            var heart = side.Aggregate(Vector3.Add) / side.Count;
            var middle = Add(heart, 0.95f + chance.Around(0.05f));
            var edge = solid.Points.Count;
            foreach (var corner in side)
                Add(corner, 1.08f + chance.Around(0.05f));
            var inner = edge;
            if (detail == MeshDetail.Near)
            {
                inner = solid.Points.Count;
                foreach (var corner in side)
                    Add(Vector3.Lerp(heart, corner, 0.6f + chance.Around(0.15f)) * (1 + chance.Around(0.016f)), 0.98f + chance.Around(0.1f));
            }
            for (var i = 0; i < side.Count; i++)
            {
                var next = (i + 1) % side.Count;
                solid.Face(middle, inner + i, inner + next);
                if (inner != edge)
                    solid.Face(inner + i, edge + i, edge + next, inner + next);
            }
        }
        solid.TurnOutward();
        return solid;

        int Add(Vector3 point, float light)
        {
            solid.Lights.Add(light);
            var wide = 1 - Foot * point.Y; // what is narrow below seems to hover
            return solid.Add(point * new Vector3(wide, 1, wide) * shape.size / 2);
        }
    }

    private static List<List<Vector3>> MakeBlock()
    {
        var sides = new List<List<Vector3>>();
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
        {
            var (across, along) = (new Vector3(way.Y, way.Z, way.X), new Vector3(way.Z, way.X, way.Y));
            foreach (var side in (ReadOnlySpan<Vector3>)[way, -way])
                sides.Add([side - across - along, side + across - along, side + across + along, side - across + along]);
        }
        return sides;
    }

    // What lies beyond the plane goes, and the break is a new side.
    private static void Cut(List<List<Vector3>> sides, Vector3 way, float distance)
    {
        var edge = new List<Vector3>();
        for (var i = sides.Count - 1; i >= 0; i--)
        {
            var (side, kept) = (sides[i], new List<Vector3>());
            for (var j = 0; j < side.Count; j++)
            {
                var (from, to) = (side[j], side[(j + 1) % side.Count]);
                var (start, end) = (Vector3.Dot(from, way) - distance, Vector3.Dot(to, way) - distance);
                if (start <= 0)
                    kept.Add(from);
                if (start <= 0 == end <= 0)
                    continue;
                var met = Vector3.Lerp(from, to, start / (start - end));
                kept.Add(met);
                edge.Add(met);
            }
            if (kept.Count < 3)
                sides.RemoveAt(i);
            else
                sides[i] = kept;
        }
        if (edge.Count < 3)
            return;
        var middle = edge.Aggregate(Vector3.Add) / edge.Count;
        var right = Vector3.Normalize(edge[0] - middle);
        var up = Vector3.Cross(way, right);
        // Each of its corners was found from both of its neighbours.
        sides.Add([.. edge.OrderBy(Turn).Where((_, i) => i % 2 == 0)]);

        float Turn(Vector3 corner) => MathF.Atan2(Vector3.Dot(corner - middle, up), Vector3.Dot(corner - middle, right));
    }
}
