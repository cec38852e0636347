using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A lobe of a crown as one sees it from beside or below its tree: small leaves in rounded clusters around a dark heart, twigs
/// that carry them, and the sky in a few gaps near the rim. Light and dark lie on whole clusters, or it would be a heap of scraps.
/// </summary>
internal sealed class LeafClusters
{
    private const float Finer = 8; // so many leaves stand for one
    private const float Wide = 2.1f; // a cluster, in leaves as its shape has them
    private const float Crowded = 1.35f; // how far clusters overlap
    private const float Thick = 1; // leaves over one another
    private const float Bulge = 0.36f; // of a cluster's radius
    private const float Heart = 0.87f;
    private const float EyeLevel = 0.8f; // metres; whoever stands so near sees no higher crown from above
    private const float Topmost = 0.6f;
    private const float Buried = 0.33f; // of the other's size
    private const int Giant = 1000; // leaves
    private const int Twigs = 7;
    private const float MostLeaves = 6800; // of a whole tree, or a giant would have more corners than a mesh can

    private readonly Solid solid = new();
    private readonly ModelShape shape;
    private readonly Tufts form;
    private readonly Vector3 half;
    private readonly bool isOverhead;
    private readonly bool isNear;
    private readonly bool isOfGiant;
    private readonly Vector2 leaf;

    private readonly float surface;

    private LeafClusters(ModelShape shape, bool isNear, int leavesOfAll)
    {
        (this.shape, this.isNear, half, form) = (shape, isNear, shape.size / 2, new Tufts(shape));
        isOverhead = shape.at.Y > EyeLevel;
        var across = (half.X + half.Z) / 2;
        surface = MathF.Tau * across * (across + half.Y); // nearly
        isOfGiant = leavesOfAll > Giant;
        leaf = shape.leaf * (isNear ? new Vector2(0.53f, 0.68f) : new Vector2(0.74f, 0.86f));
        leaf *= MathF.Sqrt(Math.Max(1, Crowded * surface / (leaf.X * leaf.Y * shape.leaves * (isNear ? Math.Min(Finer, MostLeaves / leavesOfAll) : 4.5f))));
    }

    public static Solid Make(ModelShape shape, bool isNear, ModelShape[] neighbours, IEnumerable<ModelShape> others)
    {
        var made = new LeafClusters(shape, isNear, others.Where(other => other.kind == ShapeKind.Leaves).Sum(other => other.leaves * other.copies * (other.pair ? 2 : 1)));
        made.AddHeart();
        if (isNear && made.isOverhead && made.FindBough(others) is { } bough)
            made.AddTwigs(bough);
        var radius = Math.Min(Wide * shape.leaf.X, Math.Min(made.half.X, made.half.Z));
        var count = Math.Max(8, (int)(Crowded * made.surface / (MathF.PI * radius * radius)));
        for (var i = 0; i < count; i++)
        {
            var chance = new Dice(shape.at + new Vector3(i));
            var way = GoldenSpiral.WayOf(i, count, chance.Around(0.6f / count), chance.Around(0.3f));
            way = Vector3.Normalize(Spread(way, (made.half.X + made.half.Z) / 2, made.half.Y));
            var isBuried = Array.Exists(neighbours, other => ((shape.at + CrownLobe.Grow(shape, way) - other.at) / other.size).Length() < Buried);
            made.AddCluster(way, radius * (1 + chance.Around(0.3f)), isBuried, ref chance);
        }
        return made.solid;
    }

    // What is flat has most of its surface above and below.
    private static Vector3 Spread(Vector3 way, float across, float high)
    {
        if (MathF.Abs(across - high) < 0.01f)
            return way;
        var share = Math.Abs(way.Y);
        var up = (MathF.Sqrt(high * high + (across * across - high * high) * share) - high) / (across - high);
        var flat = MathF.Sqrt(Math.Max(1 - up * up, 0) / Math.Max(1 - share * share, 1e-4f));
        return new Vector3(way.X * flat, MathF.CopySign(up, way.Y), way.Z * flat);
    }

    // Clusters make its bumps, and leaves in deep creases would lie within its heart.
    private Vector3 At(Vector3 way) => CrownLobe.Grow(shape, Vector3.Lerp(form.At(way).Place, way * 0.95f, 0.3f));

    private void AddHeart()
    {
        var ball = Solid.Ball(new ModelShape { size = Vector3.One * 2 }, isNear && !isOfGiant ? 2 : 1);
        foreach (var face in ball.Faces)
        {
            var way = Vector3.Normalize(face.Middle(ball.Points));
            var chance = new Dice(shape.at + way);
            if (isNear && isOverhead && way.Y is > -0.6f and < 0.15f && chance.Around(1) > 0.75f)
                continue; // here one sees the sky
            var outward = Vector3.Normalize(way / half);
            var first = solid.Points.Count;
            var (light, top) = CrownLobe.FindTone(outward.Y - 0.25f);
            foreach (var corner in new[] { face.A, face.B, face.C })
                Add(HeartAt(ball.Points[corner]), outward, light * (0.85f + chance.Around(0.05f)), top * 0.7f);
            solid.FaceTowards(outward, first, first + 1, first + 2);
        }
    }

    // Deep below, where one looks up into it, and right under the leaves on top, or those at the rim would hover before the sky.
    private Vector3 HeartAt(Vector3 way) =>
        Vector3.Lerp(At(way), CrownLobe.Grow(shape, way * 0.9f), 0.4f) * float.Lerp(Heart, isNear ? 0.91f : 0.96f, Numbers.Smooth(-0.1f, 0.5f, way.Y));

    private void AddCluster(Vector3 way, float radius, bool isBuried, ref Dice chance)
    {
        var outward = Vector3.Normalize(way / half);
        var amount = (int)(Thick * MathF.PI * radius * radius / (leaf.X * leaf.Y));
        var unseen = isBuried ? 0.6f : isOverhead ? Numbers.Smooth(Topmost, 1, outward.Y) : 0;
        var larger = 1 + 0.6f * unseen;
        (amount, var size) = ((int)(amount / (larger * larger)), leaf * larger);
        var aside = Vector3.Normalize(Vector3.Cross(outward, Math.Abs(outward.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(aside, outward);
        if (up.Y < 0)
            up = -up;
        var (tone, ripe, lift) = (1 + chance.Around(0.1f), chance.Around(0.15f), chance.Around(0.1f));
        var thin = Numbers.Smooth(-0.75f, -0.3f, way.Y) * Numbers.Smooth(0.4f, 0, way.Y); // light comes through the rim
        for (var i = 0; i < amount; i++)
        {
            var far = MathF.Sqrt((i + 0.5f) / amount);
            var (sin, cos) = MathF.SinCos(i * GoldenSpiral.Angle + chance.Around(0.3f));
            var beside = aside * sin + up * cos;
            var place = At(Vector3.Normalize(way + beside * (far * radius) / half)) + outward * (radius * ((isNear ? Bulge : 0.25f) * (1 - far * far) + lift));
            var facing = Vector3.Normalize(outward + beside * far + aside * chance.Around(0.5f) + up * chance.Around(0.5f)); // at the rim one would see only their edges
            var along = Vector3.Normalize(beside * (0.4f + far) - Vector3.UnitY * 0.4f + facing * ((isNear ? 0.25f : 0.1f) + chance.Around(0.3f)) + aside * chance.Around(0.4f));
            var (light, top) = CrownLobe.FindTone(0.55f * outward.Y + 0.5f * facing.Y + 0.3f * thin);
            light *= tone * (1.1f - far * far * (0.26f - 0.16f * cos)) * (1 + chance.Around(0.05f)); // between two clusters it is dark
            AddLeaf(place, along, facing, size * (1 + chance.Around(0.25f)), outward, light, top + ripe + 0.15f * thin);
        }
    }

    private void AddLeaf(Vector3 place, Vector3 along, Vector3 facing, Vector2 size, Vector3 normal, float light, float top)
    {
        var across = Vector3.Normalize(Vector3.Cross(facing, along)) * (size.X / 2);
        var first = solid.Points.Count;
        if (!isNear)
        {
            Add(place - along * (size.Y * 0.4f) - across, normal, light * 0.92f, top);
            Add(place - along * (size.Y * 0.4f) + across, normal, light * 0.92f, top);
            Add(place + along * (size.Y * 0.6f), normal, light * 1.08f, top);
            solid.FaceTowards(facing, first, first + 1, first + 2);
            return;
        }
        Add(place - along * (size.Y * 0.5f), normal, light * 0.86f, top);
        Add(place - across, normal, light, top);
        Add(place + along * (size.Y * 0.6f), normal, light * 1.1f, top);
        Add(place + across, normal, light, top);
        solid.FaceTowards(facing, first, first + 1, first + 2, first + 3);
    }

    // The wood that ends in this lobe.
    private ModelShape? FindBough(IEnumerable<ModelShape> others) => others
        .Where(other => other is { kind: ShapeKind.Tube, grown: true, copies: <= 1, pair: false } && other.rings.Count > 2 && Away(other.rings[^1].Centre) < 1.1f)
        .MinBy(other => Away(other.rings[^1].Centre));

    private float Away(Vector3 place) => ((place - shape.at) / half).Length();

    // Below the leaves, which hang over them here and there.
    private void AddTwigs(ModelShape bough)
    {
        var (from, to) = (bough.rings[^2].Centre, bough.rings[^1].Centre);
        var share = 1f;
        while (share > 0 && Away(Vector3.Lerp(from, to, share)) < 0.9f)
            share -= 0.05f;
        var root = Vector3.Lerp(from, to, Math.Max(share, 0));
        var thick = 0.5f * float.Lerp(bough.rings[^2].Radius, bough.rings[^1].Radius, Math.Max(share, 0));
        var entry = Vector3.Normalize((root - shape.at) / half);
        for (var i = 0; i < Twigs; i++)
        {
            var chance = new Dice(shape.at + new Vector3(i, 0, i));
            var (sin, cos) = MathF.SinCos((i + chance.Around(0.3f)) * MathF.Tau / Twigs);
            var end = Vector3.Normalize(new Vector3(sin, -0.35f + chance.Around(0.2f), cos));
            AddTwig(bough.colour, thick, root - shape.at, At(Vector3.Normalize(Vector3.Lerp(entry, end, 0.45f))) * 1.02f, At(end) * 0.97f);
        }
    }

    private void AddTwig(string colour, float thick, params ReadOnlySpan<Vector3> places)
    {
        const int sides = 3;
        var first = solid.Points.Count;
        for (var i = 0; i < places.Length; i++)
        {
            var along = Vector3.Normalize(places[Math.Min(i + 1, places.Length - 1)] - places[Math.Max(i - 1, 0)]);
            var aside = Vector3.Normalize(Vector3.Cross(along, Math.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
            var up = Vector3.Cross(aside, along);
            for (var side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                var way = aside * sin + up * cos;
                Add(places[i] + way * (thick * (1 - 0.8f * i / (places.Length - 1))), way, 0.75f, 0);
            }
        }
        for (var i = 0; i + 1 < places.Length; i++)
        {
            for (var side = 0; side < sides; side++)
            {
                var (a, b) = (first + i * sides + side, first + i * sides + (side + 1) % sides);
                solid.Faces.Add(new Face(a, a + sides, b + sides, b, colour));
            }
        }
    }

    private void Add(Vector3 point, Vector3 normal, float light, float top)
    {
        solid.Add(point);
        solid.Soften(normal, light);
        solid.Tops.Add(Math.Clamp(top, 0, 1));
    }
}
