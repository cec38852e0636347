using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A lobe of a crown: small leaves in rounded tufts around a dark heart, and the twigs that carry them. Light and dark lie on
/// whole tufts, or it would be a heap of scraps. At some distance it has the same tufts, with fewer and larger leaves.
/// </summary>
internal sealed class LeafClusters
{
    private const float Cover = 1.7f; // how far leaves overlap
    private const float FarCover = 1.35f; // between which one sees its heart from afar
    private const float Below = -0.85f; // from afar nobody sees leaves that look down like this
    private const float Within = 0.9f; // how large its heart is
    private const float WithinFew = 0.66f; // the same where it has few facets: their corners would stand out between its leaves
    private const float Slim = 0.72f;
    private const float Unlit = 0.74f; // what shines by itself has no shade, and its heart would be as bright as its leaves
    private const float Crease = 0.98f; // how near to the leaves in a crease it may come: farther in, those beside it would hover around a bald ball
    private const float NearHeaped = 0.55f;
    private const float Fullest = 0.92f; // what is left of it at least: one crease would draw in all of its few facets
    private const float Large = 0.7f; // metres; smaller hearts need fewer facets
    private const float LargeNear = 0.45f;
    private const float Hanging = 1.5f; // as high as that for its width, few facets would end above its lowest leaves
    private const float EyeLevel = 0.8f; // metres; whoever stands so near sees no higher crown from above
    private const int Gap = 8; // one of so many is missing
    private const float Outermost = 0.85f;
    private const float High = 7; // metres; only giants are so high, and one sees them from below also from afar
    private const float Buried = 0.28f; // of the other's size
    private const float Steepest = 0.15f; // up for each outward, that a leaf looks
    private const int Giant = 1000; // leaves
    private const float MostLeaves = 3000; // of a giant, which would have more corners than a mesh can

    private readonly Solid solid = new();
    private readonly ModelShape shape;
    private readonly Tufts form;
    private readonly Vector3 half;
    private readonly float across;
    private readonly bool isOverhead;
    private readonly bool isNear;
    private readonly bool isMiddle;
    private readonly bool isOfGiant;
    private readonly Vector2 leaf;

    private LeafClusters(ModelShape shape, MeshDetail detail, int leavesOfAll)
    {
        (isNear, isMiddle) = (detail == MeshDetail.Near, detail == MeshDetail.Middle);
        (this.shape, half, form) = (shape, shape.size / 2, new Tufts(shape, isNear || shape.glow > 0 ? NearHeaped : 1));
        (across, isOverhead, isOfGiant) = ((half.X + half.Z) / 2, shape.at.Y > EyeLevel, leavesOfAll > Giant);
        // How small they are, and how many stand for one as the shape has them. Nothing is as near as a bush.
        var (smaller, many) = isMiddle ? (new Vector2(1.1f, 1.2f), 2) : !isNear ? (new Vector2(0.74f, 0.86f), 4.5f) : isOverhead ? (new Vector2(0.46f, 0.59f), 9.3f) : (new Vector2(0.42f, 0.56f), 10);
        if (isNear && isOfGiant)
            many = Math.Min(many, MostLeaves / leavesOfAll);
        leaf = shape.leaf * smaller;
        leaf *= MathF.Sqrt(Math.Max(1, Overlap * Surface / (leaf.X * leaf.Y * shape.leaves * many)));
    }

    private float Overlap => isMiddle ? FarCover : Cover;

    private float Surface => MathF.Tau * across * (across + half.Y); // nearly

    public static Solid Make(ModelShape shape, MeshDetail detail, ModelShape[] neighbours, IEnumerable<ModelShape> others)
    {
        var leavesOfAll = others.Where(other => other.kind == ShapeKind.Leaves).Sum(other => other.leaves * other.copies * (other.pair ? 2 : 1));
        var made = new LeafClusters(shape, detail, leavesOfAll);
        if (!made.isMiddle && OpenLobe.Suits(shape, others))
            return made.Open(neighbours, others);
        made.AddHeart();
        if (!made.isMiddle)
            made.solid.PaintLeaves();
        if (made.isNear && made.isOverhead)
            LobeTwigs.Add(made.solid, shape, others, made.At);
        made.AddLeaves(neighbours);
        LobeSprigs.Add(made.solid, shape, detail, made.leaf, neighbours, made.At);
        return made.solid;
    }

    // Woods are planted by how wide a closed one would be, whatever its tufts are like.
    private Solid Open(ModelShape[] neighbours, IEnumerable<ModelShape> others)
    {
        var open = new Solid();
        var at = OpenLobe.Add(open, shape, isNear, leaf, Overlap, neighbours, others);
        LobeSprigs.Add(open, shape, isNear ? MeshDetail.Near : MeshDetail.Plain, leaf, neighbours, at);
        if (isNear)
            return open;
        AddHeart();
        AddLeaves(neighbours);
        open.Frame = solid.Points;
        return open;
    }

    private void AddLeaves(ModelShape[] neighbours)
    {
        var count = (int)(Overlap * Surface / (leaf.X * leaf.Y));
        for (var i = 0; i < count; i++)
        {
            var chance = new Dice(shape.at + new Vector3(i));
            var way = Spread(GoldenSpiral.WayOf(i, count, chance.Around(1f / count), chance.Around(0.4f)));
            if (isMiddle ? way.Y < Below : isOverhead && i % Gap == 0 && !IsOutermost(way))
                continue;
            var place = At(way);
            var unseen = Array.Exists(neighbours, other => CrownLobe.IsWithin(other, shape.at + place, Buried)) ? isMiddle ? 1 : 0.35f : 0; // seen where that makes way for the lens
            if (unseen < 1 && chance.Around(0.5f) + 0.5f >= unseen)
                AddLeaf(way, place, leaf / MathF.Sqrt(1 - unseen), ref chance);
        }
    }

    // Others can change without making the tree wider, by which woods are planted.
    private static bool IsOutermost(Vector3 way) => Math.Max(Math.Abs(way.X), Math.Max(Math.Abs(way.Y), Math.Abs(way.Z))) > Outermost;

    // What is flat has most of its surface above and below.
    private Vector3 Spread(Vector3 way)
    {
        var high = half.Y;
        if (MathF.Abs(across - high) < 0.01f)
            return way;
        var share = Math.Abs(way.Y);
        var up = (MathF.Sqrt(high * high + (across * across - high * high) * share) - high) / (across - high);
        var flat = MathF.Sqrt(Math.Max(1 - up * up, 0) / Math.Max(1 - share * share, 1e-4f));
        return Vector3.Normalize(new Vector3(way.X * flat, MathF.CopySign(up, way.Y), way.Z * flat));
    }

    private Vector3 At(Vector3 way) => CrownLobe.Grow(shape, form.At(way).Place);

    private void AddHeart()
    {
        var ball = Solid.Ball(new ModelShape { size = Vector3.One * 2 }, isNear && (isOfGiant ? half.Y > Hanging * half.X : Math.Max(half.X, half.Y) > LargeNear) ? 2 : isMiddle && half.X < Large ? 0 : 1);
        var points = ShapeHeart(ball);
        foreach (var face in ball.Faces)
        {
            var way = Vector3.Normalize(face.Middle(ball.Points));
            var chance = new Dice(shape.at + way);
            var outward = Vector3.Normalize(way / half);
            var first = solid.Points.Count;
            var (light, top) = CrownLobe.FindTone(outward.Y - 0.25f);
            foreach (var corner in new[] { face.A, face.B, face.C })
                SingleLeaf.AddCorner(solid, points[corner], outward, light * ((shape.glow > 0 ? Unlit : isNear ? 0.85f : 0.88f) + chance.Around(0.05f)), top * (isNear ? 0.8f : 0.85f));
            solid.FaceTowards(outward, first, first + 1, first + 2);
        }
    }

    // Right below the leaves, or those at the rim would hover before the sky; but nowhere above those in a crease.
    private Vector3[] ShapeHeart(Solid ball)
    {
        // One sees into curtains, between leaves that hang. Where all shines a bald place on top would be a bright ball.
        var narrow = half.Y > Hanging * half.X ? Slim : 1;
        var points = ball.Points.ConvertAll(way => At(way) * (isNear || isMiddle || !isOverhead ? Within : WithinFew) * new Vector3(narrow, shape.glow > 0 && way.Y > 0 ? Slim : 1, narrow)).ToArray();
        var shares = new float[points.Length];
        Array.Fill(shares, 1);
        foreach (var face in ball.Faces)
        {
            Lower(face.A, face.B, face.C);
            Lower(face.A, face.B);
            Lower(face.B, face.C);
            Lower(face.C, face.A);
        }
        for (var i = 0; i < points.Length; i++)
            points[i] *= shares[i];
        return points;

        void Lower(params ReadOnlySpan<int> corners)
        {
            var (way, place) = (Vector3.Zero, Vector3.Zero);
            foreach (var corner in corners)
                (way, place) = (way + ball.Points[corner], place + points[corner]);
            var share = At(Vector3.Normalize(way)).Length() * Crease * corners.Length / place.Length();
            foreach (var corner in corners)
                shares[corner] = Math.Clamp(share, Fullest, shares[corner]);
        }
    }

    // All leaves of a tuft point away from its middle, as those of a twig do, and cover one another like shingles. Above one's
    // head they look up to the light: between hanging ones one would see the bare heart.
    private void AddLeaf(Vector3 way, Vector3 place, Vector2 size, ref Dice chance)
    {
        var tuft = form.At(way);
        var outward = Vector3.Normalize(way / half);
        var facing = Vector3.Normalize((tuft.Place - tuft.Middle) / half);
        var aside = Vector3.Normalize(Vector3.Cross(outward, Math.Abs(outward.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var beside = facing - outward * Vector3.Dot(facing, outward) + aside * chance.Around(0.6f) + Vector3.UnitY * (!isOverhead ? -0.35f : isNear ? 0.4f : 0.1f + chance.Around(0.4f)); // all upright they would be a rim of spikes
        var along = Vector3.Normalize(Vector3.Normalize(beside) + facing * (0.5f + chance.Around(0.45f)));
        var thin = Numbers.Smooth(-0.75f, -0.3f, way.Y) * Numbers.Smooth(0.4f, 0, way.Y); // light comes through the rim
        var (light, top) = CrownLobe.FindTone(0.45f * outward.Y + 0.6f * facing.Y + 0.3f * thin);
        top = (isNear ? 0.9f : 1) * top + 0.15f * thin + chance.Around(0.06f);
        // One sees a crown from below: what lies flat on top of it would have no side to look at, and its heart would be bald.
        var looks = isOverhead && (isNear || !isMiddle && !IsOutermost(way)) || shape.at.Y > High ? facing with { Y = Math.Min(facing.Y, Steepest * new Vector2(facing.X, facing.Z).Length()) } : facing;
        SingleLeaf.Add(solid, isNear, place, along, Vector3.Normalize(looks + aside * chance.Around(0.9f)), size * (1 + chance.Around(0.25f)) * (isNear ? Math.Max(tuft.Place.Length(), 1) : 1), Vector3.Normalize(outward + 0.6f * facing), light * tuft.Light * (1 + chance.Around(0.06f)), top, isCut: !isMiddle);
    }
}
