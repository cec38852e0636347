using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Long leaves that hang around a dark heart, as those of a willow do. Each takes its light as the tuft and the crown do on
/// which it lies, so that only the outline is ragged.
/// </summary>
internal static class HangingLeaves
{
    private const float HandSpan = 0.13f; // on trees half as large again
    private const float Buried = 0.36f; // of the other's size
    private const float Enclosed = 0.32f; // also its heart, which is smaller than its leaves reach
    private const float Topmost = 0.5f;
    private const float EyeLevel = 1; // metres
    private const int MostLeaves = 7000; // of a whole tree, or a giant would have more corners than a mesh can
    private const float Outermost = 0.99f; // of the part: a far heart is a plain ball, in which leaves from creases would be lost
    private const float LongLeaf = 0.35f; // as a share of the part's width to one side
    private const float LargeCrown = 1.6f; // smaller ones are round enough from near, too

    /// <summary>Inside the other parts of the crown grow fewer and larger ones: one sees them only where such a part makes way for the lens.</summary>
    public static Solid Make(ModelShape shape, MeshDetail detail, IEnumerable<ModelShape> others)
    {
        var neighbours = others.Where(other => other != shape && other.kind == ShapeKind.Leaves && !other.isAiry && other.copies <= 1 && shape.copies <= 1).ToArray();
        var half = shape.size / 2;
        var tufts = new Tufts(shape);
        var (isNear, isFar) = (detail == MeshDetail.Near, detail >= MeshDetail.Middle);
        var solid = isFar ? MakeFarHeart(shape, neighbours, detail == MeshDetail.Middle) : MakeHeart(shape, tufts, isNear);
        if (!isFar)
            solid.PaintLeaves();
        var finer = Math.Clamp(shape.leaf.X * shape.leaf.X / (HandSpan * HandSpan), 5.6f, 6.8f);
        if (isNear)
            finer = Math.Min(finer, (float)MostLeaves / others.Where(other => other.kind == ShapeKind.Leaves).Sum(other => other.leaves * (other.copies > 1 ? other.copies * 1.7f : 1))); // inside each other copies have all of theirs
        // From afar one leaf stands for itself and those below it: as wide as they are together it would be a shard.
        var (count, each, leaf) = detail switch
        {
            MeshDetail.Near => ((int)(shape.leaves * finer), 1, shape.leaf * new Vector2(1.4f, 1.5f) / MathF.Sqrt(finer)),
            MeshDetail.Middle => (shape.leaves, 2, shape.leaf * new Vector2(1.2f, 2.4f)),
            MeshDetail.Far => (shape.leaves, 7, shape.leaf * new Vector2(2.6f, 2.8f)),
            _ => (shape.leaves * 3 / 2, 1, shape.leaf * new Vector2(1.15f, 1.7f)),
        };
        for (var i = 0; i < count; i += each)
        {
            var chance = new Dice(shape.at + new Vector3(i));
            var (place, normal, light, _) = tufts.At(GoldenSpiral.WayOf(i, count, chance.Around(0.5f / MathF.Sqrt(count)), chance.Around(0.3f)));
            var outward = Vector3.Normalize(normal / half);
            var down = Vector3.Normalize(Vector3.Cross(Vector3.Cross(outward, -Vector3.UnitY), outward));
            var along = Vector3.Transform(down, Quaternion.CreateFromAxisAngle(outward, chance.Around(isFar ? 0.25f : isNear ? 0.7f : 0.5f)));
            var across = Vector3.Cross(outward, along);
            var size = leaf * (1 + chance.Around(0.3f));
            if (isFar)
                place *= Math.Max(Outermost / place.Length(), 1);
            place = place * half * (0.95f + chance.Around(0.05f));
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
            var lift = outward * (Math.Min(size.Y, 1.6f * shape.leaf.Y) * (0.34f + chance.Around(0.2f)) * (1 - (isFar ? 0.5f : 0.9f) * Math.Max(outward.Y, 0))); // on top they lie flat, but from afar that would be a smooth dome
            light *= 1 + chance.Around(isFar ? 0.13f : 0.05f); // in one tone a far crown would be a smooth lump
            var first = solid.Points.Count;
            if (isNear)
            {
                lift *= 0.5f;
                Add(place - along * (size.Y * 0.45f) - outward * (0.1f * half.X), 0.9f); // it grows out of the heart
                Add(place - across * (size.X / 2) + lift * 0.3f, 1);
                Add(place + along * (size.Y * 0.55f) + lift, 1.07f);
                Add(place + across * (size.X / 2) + lift * 0.3f, 1);
                solid.CutLeaf();
                solid.FaceTowards(outward, first, first + 1, first + 2, first + 3);
            }
            else
            {
                Add(place - across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.96f);
                Add(place + across * (size.X / 2) - along * (size.Y * (0.3f + chance.Around(0.15f))), 0.96f);
                var tip = place + along * (size.Y * 0.7f);
                if (outward.Y > 0)
                    tip = Vector3.Normalize(tip / half) * half * Math.Max((place / half).Length(), 1); // it bends with the crown before it hangs
                Add(tip + lift, 1.06f);
                if (!isFar)
                    solid.CutTriangle();
                solid.FaceTowards(outward, first, first + 1, first + 2);
            }

            void Add(Vector3 point, float share)
            {
                solid.Add(point);
                solid.Soften(outward, light * share);
            }
        }
        if (detail < MeshDetail.Middle)
            LobeSprigs.Hang(solid, shape, detail, leaf, neighbours, way => tufts.At(way).Place * half);
        return solid;
    }

    private static Solid MakeHeart(ModelShape shape, Tufts tufts, bool isNear)
    {
        var half = shape.size / 2;
        var heart = Solid.Ball(new ModelShape { size = Vector3.One * 2 }, isNear && shape.size.X > LargeCrown ? 2 : 1);
        for (var i = 0; i < heart.Points.Count; i++)
        {
            var (place, normal, light, _) = tufts.At(heart.Points[i]);
            heart.Points[i] = place * half * 0.9f;
            heart.Soften(Vector3.Normalize(normal / half), light * (isNear ? 0.7f : 0.84f)); // gaps are deep
        }
        return heart;
    }

    // With so few corners tufts and creases would make folded paper of it. What lies inside other parts nobody sees from there.
    private static Solid MakeFarHeart(ModelShape shape, ModelShape[] neighbours, bool isMiddle)
    {
        var half = shape.size / 2;
        var heart = isMiddle ? Solid.Ball(new ModelShape { size = Vector3.One * 2 }, shape.leaf.Y < LongLeaf * half.X ? 1 : 0) : CrownLobe.MakeDome(new Dice(shape.at).Around(MathF.PI));
        heart.Faces.RemoveAll(face => Array.Exists(neighbours, other => ((shape.at + face.Middle(heart.Points) * half - other.at) / other.size).Length() < Enclosed));
        for (var i = 0; i < heart.Points.Count; i++)
        {
            heart.Soften(Vector3.Normalize(heart.Points[i] / half), 0.74f);
            heart.Points[i] *= half * 0.92f;
        }
        return heart;
    }
}
