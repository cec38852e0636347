using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A part of a tree's crown: leaves around a dark heart, over which their tips hang. Each takes its light as the tuft and
/// the crown do on which it lies, so that only the outline is ragged.
/// </summary>
internal static class CrownLeaves
{
    private const float HandSpan = 0.13f; // on trees half as large again
    private const float Buried = 0.36f; // of the other's size
    private const int MostLeaves = 4200; // of a whole tree, or a giant would have more corners than a mesh can
    private const int Many = 4; // other parts, of which each then needs fewer triangles from afar
    private const float LargeCrown = 1.6f; // smaller ones are round enough from near, too

    /// <summary>Inside the other parts of the crown grow fewer and larger ones: one sees them only where such a part makes way for the lens.</summary>
    public static Solid Make(ModelShape shape, MeshDetail detail, IEnumerable<ModelShape> others)
    {
        var neighbours = others.Where(other => other != shape && other.kind == ShapeKind.Leaves && other.copies <= 1 && shape.copies <= 1).ToArray();
        var hangs = shape.Hangs;
        var isOneOfMany = neighbours.Length > Many;
        if (detail == MeshDetail.Far && !hangs)
            return Flatten(isOneOfMany ? CrownClumps.MakeOne(shape) : CrownClumps.Make(shape, new Tufts(shape, 5), neighbours, isRound: false));
        var isFar = detail >= MeshDetail.Middle;
        var roundness = detail switch
        {
            MeshDetail.Far => 0,
            MeshDetail.Middle when isOneOfMany => 0,
            MeshDetail.Near when shape.size.X > LargeCrown => 2,
            _ => 1,
        };
        var heart = detail switch
        {
            MeshDetail.Far => 0.97f,
            MeshDetail.Middle => 0.87f,
            MeshDetail.Near => 0.7f, // gaps are deep
            _ => 0.84f,
        };
        var half = shape.size / 2;
        var tufts = isFar && isOneOfMany ? new Tufts(shape, 5) : new Tufts(shape);
        var isClumped = detail == MeshDetail.Middle && !hangs;
        var solid = isClumped ? CrownClumps.Make(shape, tufts, neighbours, isRound: true) : Solid.Ball(new ModelShape { size = Vector3.One * 2 }, roundness);
        for (var i = 0; i < solid.Points.Count && !isClumped; i++)
        {
            // With so few corners tufts and creases would make folded paper of it.
            var (place, normal, light) = detail == MeshDetail.Far ? (solid.Points[i] * 0.95f, solid.Points[i], 1f) : tufts.At(solid.Points[i]);
            solid.Points[i] = place * half * (!isFar ? 0.9f : 0.85f);
            solid.Soften(Vector3.Normalize(normal / half), light * heart);
        }
        var finer = Math.Clamp(shape.leaf.X * shape.leaf.X / (HandSpan * HandSpan), 6.5f, 8);
        if (detail == MeshDetail.Near)
            finer = Math.Min(finer, (float)MostLeaves / others.Where(other => other.kind == ShapeKind.Leaves).Sum(other => other.leaves * Math.Max(1, other.copies)));
        var length = hangs ? Math.Max(shape.size.X, shape.size.Y) : shape.size.X; // or the twigs of a willow would be sausages from afar
        var (count, leaf) = detail switch
        {
            MeshDetail.Middle => (hangs ? isOneOfMany ? 30 : 56 : isOneOfMany ? 13 : 26, new Vector2((hangs ? 0.21f : 0.14f) * shape.size.X, (hangs ? 0.25f : 0.17f) * length)),
            MeshDetail.Far => (12, new Vector2(0.42f * shape.size.X, 0.36f * length)),
            MeshDetail.Near => ((int)(shape.leaves * finer), shape.leaf * new Vector2(1, 1.15f) / MathF.Sqrt(finer)),
            _ => (shape.leaves, shape.leaf),
        };
        var spread = hangs ? 0.7f : 1.9f;
        var chance = new Dice(shape.at);
        for (var i = 0; i < count; i++)
        {
            var (place, normal, light) = tufts.At(GoldenSpiral.WayOf(i, count, chance.Around(0.5f / MathF.Sqrt(count)), chance.Around(0.3f)));
            var outward = Vector3.Normalize(normal / half);
            var down = Vector3.Normalize(Vector3.Cross(Vector3.Cross(outward, -Vector3.UnitY), outward));
            var along = Vector3.Transform(down, Quaternion.CreateFromAxisAngle(outward, chance.Around(spread)));
            var across = Vector3.Cross(outward, along);
            var size = leaf * (1 + chance.Around(0.3f));
            place *= half * (0.95f + chance.Around(0.05f) + (hangs ? 0 : FindTwig(place, shape.at)));
            if (Array.Exists(neighbours, other => ((shape.at + place - other.at) / other.size).Length() < Buried))
            {
                if (isFar || i % 2 == 0)
                    continue;
                size *= 1.4f;
            }
            // On top they lie flat. Large ones would stand off from the crown on all sides, as paper hats: it's round above.
            var isLarge = detail == MeshDetail.Far;
            if (isLarge && outward.Y > 0.5f)
                continue;
            var lift = outward * (size.Y * (0.34f + chance.Around(0.2f)) * (1 - (isLarge ? 1.4f : 0.6f) * Math.Max(outward.Y, 0)));
            var hold = outward * (isLarge ? size.Y * 0.3f : 0);
            light *= 1 + chance.Around(0.05f);
            var first = solid.Points.Count;
            if (detail == MeshDetail.Near)
            {
                lift *= 0.5f;
                Add(place - along * (size.Y * 0.45f) - outward * (0.1f * half.X), 0.9f); // it grows out of the heart
                Add(place - across * (size.X / 2) + lift * 0.3f, 1);
                Add(place + along * (size.Y * 0.55f) + lift, 1.07f);
                Add(place + across * (size.X / 2) + lift * 0.3f, 1);
                solid.FaceTowards(outward, first, first + 1, first + 2, first + 3);
            }
            else
            {
                Add(place - hold - across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.96f);
                Add(place - hold + across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.96f);
                Add(place + along * (size.Y * 0.7f) + lift, 1.06f);
                solid.FaceTowards(outward, first, first + 1, first + 2);
            }

            void Add(Vector3 point, float share)
            {
                solid.Add(point);
                solid.Soften(outward, light * share);
            }
        }
        return hangs ? solid : Flatten(solid);
    }

    // Here and there a twig juts out with its leaves, or the outline would be a ball's.
    private static float FindTwig(Vector3 way, Vector3 seed)
    {
        const float length = 0.22f, density = 5.5f;
        way = way * density + seed * 7;
        return length * Math.Max(0, MathF.Sin(way.X) * MathF.Sin(way.Y) * MathF.Sin(way.Z) - 0.15f);
    }

    // Leaves grow towards the light, so a part of a crown is round above and nearly level below.
    private static Solid Flatten(Solid solid)
    {
        for (var i = 0; i < solid.Points.Count; i++)
        {
            var point = solid.Points[i];
            solid.Points[i] = point with { Y = point.Y > 0 ? point.Y * 1.15f : point.Y * 0.6f };
        }
        return solid;
    }
}
