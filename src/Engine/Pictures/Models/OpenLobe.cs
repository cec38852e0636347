using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A lobe of a crown as one sees it from beside its tree: tufts of unlike size at the ends of its twigs, and the sky between them. With
/// a single heart it would be a closed ball.
/// </summary>
internal sealed class OpenLobe
{
    private const int Fewest = 7;
    private const int Most = 13;
    private const int Inner = 15; // leaves within a tuft
    private const int Bare = 5; // of so many twigs one has lost its leaves
    private const float Heart = 0.52f; // of a tuft: how far out they lie
    private const float Hollow = 0.45f; // how far out its surface lies where it has none
    private const float Inward = 0.5f; // leaves that look to the middle of the lobe more than this stay away
    private const float Overlapped = 0.78f; // of another tuft: what lies deeper in it stays away, too
    private const float Buried = 0.3f; // the same in the next lobe
    private const string OfBushes = "#5f4b3a";

    private readonly Solid solid;
    private readonly ModelShape shape;
    private readonly Vector3 half;
    private readonly bool isNear;
    private readonly List<Tuft> tufts = [];
    private readonly ModelShape? bough; // of a bush its twigs are its boughs

    private OpenLobe(Solid solid, ModelShape shape, bool isNear, IEnumerable<ModelShape> others)
    {
        (this.solid, this.shape, this.isNear, half, bough) = (solid, shape, isNear, shape.size / 2, LobeTwigs.FindBough(shape, others));
        var count = Math.Clamp((int)(5.5f + 2.3f * shape.size.X), Fewest, Most);
        var chance = new Dice(shape.at + shape.size);
        for (var i = 0; i < count; i++)
        {
            var way = GoldenSpiral.WayOf(i, count, chance.Around(0.6f / count), chance.Around(0.45f));
            var radius = 1.13f / MathF.Sqrt(count) * (1 + chance.Around(0.36f)) * (way.Y < -0.3f ? 0.75f : 1); // light comes in from below
            if (i % Bare != Bare - 2)
                tufts.Add(new Tuft(way * (1 - 0.9f * radius + chance.Around(0.08f)), radius, 1 + chance.Around(0.07f)));
        }
    }

    /// <param name="leaf">As wide and as long as others of the lobe.</param>
    /// <param name="cover">How many leaves lie on one another.</param>
    /// <returns>Where the lobe's surface lies on a way from its middle.</returns>
    public static Func<Vector3, Vector3> Add(Solid solid, ModelShape shape, bool isNear, Vector2 leaf, float cover, ModelShape[] neighbours, IEnumerable<ModelShape> others)
    {
        var lobe = new OpenLobe(solid, shape, isNear, others);
        foreach (var tuft in lobe.tufts)
        {
            if (!lobe.IsHidden(tuft.Centre, neighbours))
                lobe.AddHeart(tuft.Centre, tuft.Radius * Heart, tuft.Light);
        }
        lobe.AddTwigs();
        foreach (var tuft in lobe.tufts)
            lobe.AddLeaves(tuft, leaf, cover, neighbours);
        return lobe.At;
    }

    /// <summary>Where a fruit hangs that is meant for this place: on the nearest tuft. Between them it would be in the air.</summary>
    public static Vector3 Bear(ModelShape lobe, Vector3 fruit)
    {
        const float drop = 0.25f;
        var outward = Vector3.Normalize((fruit - lobe.at) / lobe.size);
        var tuft = new OpenLobe(new Solid(), lobe, false, []).tufts.MaxBy(tuft => Vector3.Dot(Vector3.Normalize(tuft.Centre), outward));
        return lobe.at + CrownLobe.Grow(lobe, tuft.Centre + Vector3.Normalize(outward - new Vector3(0, drop, 0)) * tuft.Radius);
    }

    private Vector3 At(Vector3 way)
    {
        var far = Hollow;
        foreach (var tuft in tufts)
        {
            var along = Vector3.Dot(tuft.Centre, way);
            var room = along * along - tuft.Centre.LengthSquared() + tuft.Radius * tuft.Radius;
            if (along > 0 && room > 0)
                far = Math.Max(far, along + MathF.Sqrt(room));
        }
        return CrownLobe.Grow(shape, way * far);
    }

    private bool IsHidden(Vector3 place, ModelShape[] neighbours)
    {
        place = shape.at + CrownLobe.Grow(shape, place);
        return Array.Exists(neighbours, other => CrownLobe.IsWithin(other, place, Buried));
    }

    // A few large leaves lie within each tuft, or one would look through it. A ball there would be a fruit.
    private void AddHeart(Vector3 centre, float radius, float bright)
    {
        var size = radius * new Vector2(1.2f, 1.5f) * MathF.Min((half.X + half.Z) / 2, 1.3f * half.Y);
        for (var i = 0; i < Inner; i++)
        {
            var chance = new Dice(shape.at + 2 * centre + new Vector3(i, 0.5f, 0));
            var way = GoldenSpiral.WayOf(i, Inner, chance.Around(0.5f / Inner), chance.Around(0.6f));
            if (Vector3.Dot(way, centre) < -0.7f * centre.Length())
                continue;
            var place = centre + way * radius;
            var aside = Vector3.Normalize(Vector3.Cross(way, Math.Abs(way.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY));
            var along = Vector3.Normalize(Vector3.Cross(way, aside) + aside * chance.Around(2));
            var (light, top) = CrownLobe.FindTone(0.5f * way.Y + 0.3f * centre.Y - 0.25f);
            SingleLeaf.Add(solid, false, CrownLobe.Grow(shape, place), along, Vector3.Normalize(way / half), size * (1 + chance.Around(0.2f)), Vector3.Normalize((way + centre) / half), light * 0.82f * bright, top * 0.8f);
        }
    }

    // They hang down over the tuft like shingles, and their tips stand out a little: so its outline is one of leaves.
    private void AddLeaves(in Tuft tuft, Vector2 leaf, float cover, ModelShape[] neighbours)
    {
        var across = (half.X + half.Z) / 2;
        var count = (int)(cover * MathF.Tau * across * (across + half.Y) * tuft.Radius * tuft.Radius / (leaf.X * leaf.Y));
        for (var i = 0; i < count; i++)
        {
            var chance = new Dice(shape.at + 3 * tuft.Centre + new Vector3(i));
            var way = GoldenSpiral.WayOf(i, count, chance.Around(1.5f / count), chance.Around(0.5f));
            var place = tuft.Centre + way * tuft.Radius;
            if (Vector3.Dot(way, tuft.Centre) < -Inward * tuft.Centre.Length() || IsCovered(place, tuft) || IsHidden(place, neighbours))
                continue;
            var facing = Vector3.Normalize(way / half);
            var outward = Vector3.Normalize(place / half);
            var aside = Vector3.Normalize(Vector3.Cross(facing, Math.Abs(facing.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY));
            var down = Vector3.Cross(aside, facing) is var slope && slope.Y > 0 ? -slope : slope;
            var along = Vector3.Normalize(down + aside * chance.Around(0.9f) + facing * (0.3f + chance.Around(0.35f)) + 0.3f * outward);
            var (light, top) = CrownLobe.FindTone(0.7f * way.Y + 0.3f * outward.Y + 0.05f);
            SingleLeaf.Add(solid, isNear, CrownLobe.Grow(shape, place), along, Vector3.Normalize(facing + aside * chance.Around(0.4f)), leaf * (1 + chance.Around(0.25f)),
                Vector3.Normalize(outward + 0.8f * facing), light * tuft.Light * (1 + chance.Around(0.06f)), top + chance.Around(0.07f));
        }
    }

    private bool IsCovered(Vector3 place, in Tuft own)
    {
        foreach (var tuft in tufts)
        {
            if (tuft != own && Vector3.DistanceSquared(place, tuft.Centre) < Overlapped * Overlapped * tuft.Radius * tuft.Radius)
                return true;
        }
        return false;
    }

    // From the end of its bough one leads to each tuft. One sees them through the gaps.
    private void AddTwigs()
    {
        if (bough is null)
        {
            var root = new Vector3(0.15f * shape.at.X, -0.08f, 0.15f * shape.at.Z) - shape.at;
            for (var i = 0; i < tufts.Count; i += 2)
            {
                var tip = CrownLobe.Grow(shape, tufts[i].Centre);
                LobeTwigs.AddTwig(solid, OfBushes, 0.022f, root, Vector3.Lerp(root, tip, 0.6f) - Vector3.UnitY * (0.1f * half.Y), tip);
            }
            return;
        }
        var (fork, thick) = LobeTwigs.FindFork(shape, bough, 0.6f);
        foreach (var tuft in tufts)
        {
            var end = CrownLobe.Grow(shape, tuft.Centre);
            var bend = Vector3.Lerp(fork, end, 0.5f) - Vector3.UnitY * (0.12f * half.Y);
            LobeTwigs.AddTwig(solid, bough.colour, 0.5f * thick, isNear ? [fork, bend, end] : [fork, end]);
        }
    }

    /// <summary>Only what grows on a tree or is a bush has twigs to show, and what shines by itself has no dark between its tufts.</summary>
    public static bool Suits(ModelShape lobe, IEnumerable<ModelShape> others) =>
        lobe.glow <= 0 && !lobe.pair && (LobeTwigs.FindBough(lobe, others) is not null || others.All(other => other.kind == ShapeKind.Leaves && other.size.Y < 1.2f * other.size.X));

    private readonly record struct Tuft(Vector3 Centre, float Radius, float Light);
}
