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
    private const float Enclosed = 0.32f; // also its heart, which is smaller than its leaves reach
    private const float Topmost = 0.5f;
    private const float EyeLevel = 1; // metres
    private const float Level = 0.6f; // how deep a part is below its middle
    private const int MostLeaves = 8400; // of a whole tree, or a giant would have more corners than a mesh can
    private const float LongLeaf = 0.35f; // as a share of the part's width to one side
    private const float Sunken = 0.1f; // of the part's size, where a leaf has grown
    private const float LargeCrown = 1.6f; // smaller ones are round enough from near, too

    /// <summary>Inside the other parts of the crown grow fewer and larger ones: one sees them only where such a part makes way for the lens.</summary>
    public static Solid Make(ModelShape shape, MeshDetail detail, IEnumerable<ModelShape> others)
    {
        var neighbours = others.Where(other => other != shape && other.kind == ShapeKind.Leaves && !other.isAiry && other.copies <= 1 && shape.copies <= 1).ToArray();
        var hangs = shape.Hangs;
        var half = shape.size / 2;
        var tufts = new Tufts(shape);
        var (isNear, isFar) = (detail == MeshDetail.Near, detail >= MeshDetail.Middle);
        var solid = isFar ? MakeFarHeart(shape, neighbours, detail == MeshDetail.Middle) : MakeHeart(shape, tufts, isNear);
        var finer = Math.Clamp(shape.leaf.X * shape.leaf.X / (HandSpan * HandSpan), 5.6f, 6.8f);
        if (isNear)
            finer = Math.Min(finer, (float)MostLeaves / others.Where(other => other.kind == ShapeKind.Leaves).Sum(other => other.leaves * (other.copies > 1 ? other.copies * 1.7f : 1))); // inside each other copies have all of theirs
        // From afar one leaf stands for itself and those beside it, so that nobody sees when it takes their place.
        var (count, each, leaf) = detail switch
        {
            MeshDetail.Near => ((int)(shape.leaves * finer), 1, shape.leaf * new Vector2(hangs ? 1.4f : 1, 1.15f) / MathF.Sqrt(finer)),
            MeshDetail.Middle => (shape.leaves, 3, shape.leaf * (hangs ? new Vector2(2.2f, 1.3f) : new Vector2(1.7f))),
            MeshDetail.Far => (shape.leaves, 9, shape.leaf * (hangs ? new Vector2(4.2f, 1.7f) : new Vector2(2.8f, 2.4f))),
            _ => (shape.leaves, 1, shape.leaf),
        };
        var spread = hangs ? 0.7f : 1.9f;
        for (var i = 0; i < count; i += each)
        {
            var chance = new Dice(shape.at + new Vector3(i));
            var (place, normal, light) = tufts.At(GoldenSpiral.WayOf(i, count, chance.Around(0.5f / MathF.Sqrt(count)), chance.Around(0.3f)));
            var outward = Vector3.Normalize(normal / half);
            var down = Vector3.Normalize(Vector3.Cross(Vector3.Cross(outward, -Vector3.UnitY), outward));
            var along = Vector3.Transform(down, Quaternion.CreateFromAxisAngle(outward, chance.Around(spread)));
            var across = Vector3.Cross(outward, along);
            var size = leaf * (1 + chance.Around(0.3f));
            var twig = hangs || detail == MeshDetail.Far ? 0 : shape.leaf.Y * FindTwig(place, shape.at);
            place = place * half * (0.95f + chance.Around(0.05f)) + outward * twig;
            if (Array.Exists(neighbours, other => ((shape.at + place - other.at) / other.size).Length() < Buried))
            {
                if (isFar || i % (isNear ? 3 : 2) != 0)
                    continue;
                size *= isNear ? 1.6f : 1.4f;
            }
            else if (isNear && outward.Y > Topmost && shape.at.Y > EyeLevel) // who stands so near looks from below
            {
                if (i % 2 != 0)
                    continue;
                size *= 1.35f;
            }
            var lift = outward * (Math.Min(size.Y, 1.6f * shape.leaf.Y) * (0.34f + chance.Around(0.2f)) * (1 - 0.6f * Math.Max(outward.Y, 0))); // on top they lie flat
            light *= 1 + chance.Around(0.05f);
            var first = solid.Points.Count;
            if (isNear)
            {
                lift *= 0.5f;
                Add(place - along * (size.Y * 0.45f) - outward * (twig + 0.1f * half.X), 0.9f); // it grows out of the heart
                Add(place - across * (size.X / 2) + lift * 0.3f, 1);
                Add(place + along * (size.Y * 0.55f) + lift, 1.07f);
                Add(place + across * (size.X / 2) + lift * 0.3f, 1);
                solid.FaceTowards(outward, first, first + 1, first + 2, first + 3);
            }
            else
            {
                var root = place - outward * (twig + (hangs ? 0 : Sunken * half.Y)); // from the side a leaf on top would float
                Add(root - across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.96f);
                Add(root + across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.96f);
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

    private static Solid MakeHeart(ModelShape shape, Tufts tufts, bool isNear)
    {
        var half = shape.size / 2;
        var heart = Solid.Ball(new ModelShape { size = Vector3.One * 2 }, isNear && shape.size.X > LargeCrown ? 2 : 1);
        for (var i = 0; i < heart.Points.Count; i++)
        {
            var (place, normal, light) = tufts.At(heart.Points[i]);
            heart.Points[i] = place * half * 0.9f;
            heart.Soften(Vector3.Normalize(normal / half), light * (isNear ? 0.7f : 0.84f)); // gaps are deep
        }
        return heart;
    }

    // With so few corners tufts and creases would make folded paper of it. What lies inside other parts nobody sees from there.
    private static Solid MakeFarHeart(ModelShape shape, ModelShape[] neighbours, bool isMiddle)
    {
        var half = shape.size / 2;
        var heart = isMiddle ? Solid.Ball(new ModelShape { size = Vector3.One * 2 }, shape.leaf.Y < LongLeaf * half.X ? 1 : 0) : MakeDome(new Dice(shape.at).Around(MathF.PI));
        heart.Faces.RemoveAll(face => Array.Exists(neighbours, other => IsInside(other, shape.at + Flatten(face.Middle(heart.Points) * half))));
        for (var i = 0; i < heart.Points.Count; i++)
        {
            heart.Soften(Vector3.Normalize(heart.Points[i] / half), 0.74f);
            heart.Points[i] *= half * 0.92f;
        }
        return heart;
    }

    // Open below, where nobody stands.
    private static Solid MakeDome(float turn)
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

    // Here and there a twig juts out with its leaves, or the outline would be a ball's. In lengths of a leaf: farther out they
    // would float.
    private static float FindTwig(Vector3 way, Vector3 seed)
    {
        const float length = 0.5f, density = 5.5f;
        way = way * density + seed * 7;
        return length * Math.Max(0, MathF.Sin(way.X) * MathF.Sin(way.Y) * MathF.Sin(way.Z) - 0.15f);
    }

    // Leaves grow towards the light, so a part of a crown is round above and nearly level below.
    private static Solid Flatten(Solid solid)
    {
        for (var i = 0; i < solid.Points.Count; i++)
            solid.Points[i] = Flatten(solid.Points[i]);
        return solid;
    }

    private static Vector3 Flatten(Vector3 point) => point with { Y = point.Y * (point.Y > 0 ? 1.15f : Level) };

    private static bool IsInside(ModelShape other, Vector3 point)
    {
        var way = (point - other.at) / other.size;
        return (way with { Y = way.Y > 0 ? way.Y : way.Y / Level }).Length() < Enclosed;
    }
}
