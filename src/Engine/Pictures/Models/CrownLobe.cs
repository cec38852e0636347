using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A lobe of a tree's crown. From very far it is a calm body, light above and dark below, so that one sees its form first, and a
/// few leaves that break its outline. Nearer it is made of <see cref="LeafClusters"/>.
/// </summary>
internal static class CrownLobe
{
    private const int Bunch = 6; // leaves for which one stands
    private const float LeafSize = 2.2f; // of that one
    private const float Large = 1.1f; // metres; smaller ones need fewer facets
    private const float Below = -0.7f; // from afar nobody sees what looks down like this
    private const float Uneven = 0.07f; // or it would be clipped to a ball
    private const float Level = 0.6f; // how deep it is below its middle
    private const float Flat = 0.4f; // so large, leaves that stand out would be spikes
    private const float BetweenLeaves = 0.25f; // farther up, or its few facets would be dark holes between them
    private const float Buried = 0.4f; // of the other's size

    public static Solid Make(ModelShape shape, MeshDetail detail, IEnumerable<ModelShape> others)
    {
        var neighbours = others.Where(other => other != shape && other.kind == ShapeKind.Leaves && !other.isAiry && other.copies <= 1 && shape.copies <= 1).ToArray();
        if (detail < MeshDetail.Far)
            return LeafClusters.Make(shape, detail, neighbours, others);
        var solid = new Solid();
        AddFacets(solid, shape);
        AddLeaves(solid, shape, neighbours);
        return solid;
    }

    private static void AddFacets(Solid solid, ModelShape shape)
    {
        var ball = shape.size.X >= Large ? Solid.Ball(new ModelShape { size = Vector3.One * 2 }, 0) : MakeDome(new Dice(shape.at).Around(MathF.PI));
        for (var i = 0; i < ball.Points.Count; i++)
            ball.Points[i] = Grow(shape, ball.Points[i] * (0.95f * (1 + new Dice(ball.Points[i]).Around(Uneven))));
        foreach (var face in ball.Faces)
        {
            var normal = Vector3.Normalize(face.Normal(ball.Points));
            if (normal.Y < Below)
                continue;
            var first = solid.Points.Count;
            foreach (var corner in new[] { face.A, face.B, face.C })
            {
                // Light runs over the faces, or so few of them would be those of a cut stone.
                var point = ball.Points[corner];
                var rounded = Vector3.Normalize(point / shape.size);
                var (light, top) = FindTone(rounded.Y + BetweenLeaves + new Dice(point).Around(0.12f));
                Add(solid, point, rounded, light, top);
            }
            solid.FaceTowards(normal, first, first + 1, first + 2);
        }
    }

    /// <summary>From afar: open below, where nobody stands.</summary>
    public static Solid MakeDome(float turn)
    {
        const int corners = 6;
        var dome = new Solid();
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(turn + i * MathF.Tau / corners);
            dome.Add(i % 2 == 0 ? new Vector3(0.75f * sin, 0.78f, 0.75f * cos) : new Vector3(1.12f * sin, -0.5f, 1.12f * cos));
        }
        for (var i = 0; i < corners; i++)
            dome.FaceTowards(dome.Points[i] + dome.Points[(i + 2) % corners], i, (i + 1) % corners, (i + 2) % corners);
        dome.FaceTowards(Vector3.UnitY, 0, 2, 4);
        return dome;
    }

    private static void AddLeaves(Solid solid, ModelShape shape, ModelShape[] neighbours)
    {
        var form = new Tufts(shape);
        var leaves = Math.Max(1, shape.leaves / Bunch);
        for (var leaf = 0; leaf < leaves; leaf++)
        {
            var chance = new Dice(shape.at + new Vector3(leaf));
            var way = GoldenSpiral.WayOf(leaf, leaves, chance.Around(0.5f / leaves), chance.Around(0.5f));
            if (Array.Exists(neighbours, other => IsWithin(other, shape.at + Grow(shape, way), Buried)))
                continue;
            var aside = Vector3.Normalize(Vector3.Cross(way, Math.Abs(way.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
            var (sin, cos) = MathF.SinCos(chance.Around(0.4f));
            var beside = aside * sin + Vector3.Cross(aside, way) * cos;
            var (place, slope, _, _) = form.At(way);
            var outward = Vector3.Normalize(slope / shape.size);
            var along = Vector3.Normalize(beside - Vector3.UnitY * 0.3f + outward * (Flat + chance.Around(0.35f)));
            var (light, top) = FindTone(outward.Y);
            AddLeaf(Grow(shape, place) - outward * (0.12f * LeafSize * shape.leaf.Y), along, LeafSize * shape.leaf * (1 + chance.Around(0.25f)), outward, light * (1 + chance.Around(0.06f)), top);
        }

        void AddLeaf(Vector3 root, Vector3 along, Vector2 size, Vector3 outward, float light, float top)
        {
            var across = Vector3.Normalize(Vector3.Cross(outward, along)) * (size.X / 2);
            var first = solid.Points.Count;
            Add(solid, root - across, outward, light * 0.95f, top);
            Add(solid, root + across, outward, light * 0.95f, top);
            Add(solid, root + along * size.Y, outward, light * 1.06f, top);
            solid.FaceTowards(outward, first, first + 1, first + 2);
        }
    }

    // Three tones that run into one another within a facet or two.
    public static (float Light, float Top) FindTone(float up)
    {
        var (lit, shaded) = (Numbers.Smooth(0.25f, 0.6f, up), Numbers.Smooth(-0.15f, -0.5f, up));
        return (0.94f + 0.1f * lit - 0.2f * shaded, 0.5f + 0.45f * lit - 0.35f * shaded);
    }

    // Leaves grow towards the light, so it is round above and flatter below.
    public static Vector3 Grow(ModelShape shape, Vector3 place) => place * shape.size / 2 * new Vector3(1, place.Y > 0 ? 1.1f : Level, 1);

    /// <summary>Whether a place lies so deep in a lobe that nobody sees it; "share" is that of its size.</summary>
    public static bool IsWithin(ModelShape lobe, Vector3 place, float share)
    {
        var way = (place - lobe.at) / lobe.size;
        return (way.Y < 0 ? way with { Y = way.Y / Level } : way).Length() < share;
    }

    private static void Add(Solid solid, Vector3 point, Vector3 normal, float light, float top)
    {
        solid.Add(point);
        solid.Soften(normal, light);
        solid.Tops.Add(top);
    }
}
