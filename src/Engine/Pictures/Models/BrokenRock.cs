using System.Numerics;

namespace Engine.Pictures;

/// <summary>What is left of a block after its corners have been knocked off, each with one blow.</summary>
internal static class BrokenRock
{
    private const float Foot = 0.16f;
    private const float SlabFoot = 0.05f;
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
        // Weather rounds what sticks out, which only shows from near.
        for (var i = 0; i < shape.breaks && detail == MeshDetail.Near; i++)
        {
            var way = Vector3.Normalize(new Vector3(chance.Around(1), chance.Around(1) + 0.3f, chance.Around(1)));
            block.Cut(way, block.Sides.Max(side => side.Max(corner => Vector3.Dot(corner, way))) - 0.045f + chance.Around(0.025f));
        }
        var solid = new Solid();
        foreach (var side in block.Sides)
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
            var wide = 1 - (shape.isSlab ? SlabFoot : Foot) * point.Y; // what is narrow below seems to hover
            return solid.Add(point * new Vector3(wide, 1, wide) * shape.size / 2);
        }
    }
}
