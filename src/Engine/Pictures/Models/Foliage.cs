using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Crowns of trees. Each leaf stands for a whole twig, and takes its light as the crown does on which it lies, so that
/// the crown looks soft and only its outline is ragged.
/// </summary>
internal static class Foliage
{
    private const float GoldenAngle = 2.399963f;

    /// <summary>Leaves around a dark heart as wide as most of <c>size</c>; their tips hang out over it.</summary>
    public static Solid Leaves(ModelShape shape, bool isFar)
    {
        var solid = Solid.Ball(new ModelShape { size = shape.size * (isFar ? 1 : 0.84f) }, 0);
        var half = shape.size / 2;
        var (count, leaf) = isFar ? (12, new Vector2(0.42f, 0.5f) * shape.size.X) : (shape.leaves, shape.leaf);
        foreach (var point in solid.Points)
            Soften(solid, Vector3.Normalize(point / half), isFar ? 0.95f : 0.8f);
        var chance = new Dice(shape.at);
        for (var i = 0; i < count; i++)
        {
            // Evenly from pole to pole, then moved a little.
            var high = 1 - 2 * (i + 0.5f) / count + chance.Around(0.5f / MathF.Sqrt(count));
            high = Math.Clamp(high, -0.98f, 0.98f);
            var (sin, cos) = MathF.SinCos(i * GoldenAngle + chance.Around(0.3f));
            var wide = MathF.Sqrt(1 - high * high);
            var way = new Vector3(sin * wide, high, cos * wide);
            var outward = Vector3.Normalize(way / half);
            var down = Vector3.Normalize(Vector3.Cross(Vector3.Cross(outward, -Vector3.UnitY), outward));
            var along = Vector3.Transform(down, Quaternion.CreateFromAxisAngle(outward, chance.Around(1.1f)));
            var across = Vector3.Cross(outward, along);
            var size = leaf * (1 + chance.Around(0.3f));
            // On top they lie flat.
            var place = way * half * (0.9f + chance.Around(0.08f) - 0.1f * Math.Max(high, 0));
            var lift = size.Y * (0.24f + chance.Around(0.16f)) * (1 - 0.8f * Math.Max(outward.Y, 0));
            var light = 1 + chance.Around(0.07f);
            var first = solid.Points.Count;
            Add(place - across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.94f);
            Add(place + across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.94f);
            Add(place + along * (size.Y * 0.7f) + outward * lift, 1.08f);
            solid.FaceTowards(outward, first, first + 1, first + 2);

            void Add(Vector3 point, float share)
            {
                solid.Add(point);
                Soften(solid, Vector3.Normalize(point / half + outward), light * share);
            }
        }
        return solid;
    }

    /// <summary>Boughs of a fir, from ring to ring of the trunk; the radius is how far they reach.</summary>
    public static Solid Boughs(ModelShape shape, bool isFar)
    {
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        var (count, wide) = isFar ? ((shape.leaves + 2) / 3, 1.7f) : (shape.leaves, 1f);
        for (var i = 0; i < count; i++)
        {
            // Longer ones need more room, so they stand closer together at the foot.
            var up = MathF.Pow((i + 0.5f) / count, 1.25f);
            var (root, reach) = Find(shape.rings, up);
            reach *= 1 + chance.Around(0.16f);
            var (sin, cos) = MathF.SinCos(i * GoldenAngle + chance.Around(0.35f));
            var (outward, across) = (new Vector3(sin, 0, cos), new Vector3(cos, 0, -sin));
            var hang = reach * (shape.leaf.Y + chance.Around(0.1f));
            var width = reach * shape.leaf.X * wide / 2 + 0.04f;
            var edge = root + outward * (reach * 0.6f) - Vector3.UnitY * (hang * 0.95f);
            var light = 1 + chance.Around(0.09f);
            var (above, first) = (Vector3.UnitY + outward, solid.Points.Count);
            Add(root, 0.62f, 0.6f);
            Add(edge - across * width, 1.02f, 0.4f);
            Add(root + outward * reach - Vector3.UnitY * (hang * (0.9f + chance.Around(0.25f))), 1.18f, 0.7f);
            Add(edge + across * width, 1.02f, 0.4f);
            if (isFar)
            {
                solid.FaceTowards(above, first, first + 1, first + 2);
                solid.FaceTowards(above, first, first + 2, first + 3);
                continue;
            }
            // A main twig and one to each side.
            var notch = root + outward * (reach * 0.58f) - Vector3.UnitY * (hang * 0.66f);
            Add(notch - across * (width * 0.42f), 0.84f, 0.6f);
            Add(notch + across * (width * 0.42f), 0.84f, 0.6f);
            solid.FaceTowards(above, first, first + 1, first + 4);
            solid.FaceTowards(above, first, first + 4, first + 2);
            solid.FaceTowards(above, first, first + 2, first + 5);
            solid.FaceTowards(above, first, first + 5, first + 3);
            // One looks up into it.
            for (var j = 0; j < 4; j++)
            {
                solid.Add(solid.Points[first + j]);
                Soften(solid, -Vector3.UnitY, 0.62f);
            }
            solid.FaceTowards(-above, first + 6, first + 7, first + 8, first + 9);

            void Add(Vector3 point, float share, float upright)
            {
                solid.Add(point);
                var aside = point - root;
                Soften(solid, Vector3.Normalize(outward + Vector3.UnitY * upright + aside * (0.4f / reach)), light * share);
            }
        }
        return solid;
    }

    private static (Vector3 Root, float Reach) Find(List<Ring> rings, float share)
    {
        var height = rings[0].Centre.Y + (rings[^1].Centre.Y - rings[0].Centre.Y) * share;
        var next = 1;
        while (next < rings.Count - 1 && rings[next].Centre.Y < height)
            next++;
        var (low, high) = (rings[next - 1], rings[next]);
        var between = Math.Clamp((height - low.Centre.Y) / Math.Max(high.Centre.Y - low.Centre.Y, 1e-4f), 0, 1);
        return (Vector3.Lerp(low.Centre, high.Centre, between), low.Radius + (high.Radius - low.Radius) * between);
    }

    private static void Soften(Solid solid, Vector3 normal, float light)
    {
        solid.Normals.Add(normal);
        solid.Lights.Add(light);
    }
}
