/*
 * Casts rays, balls and boxes through the world and collects the nearest hits in order. MakeSweep
 * checks and normalises the input, ColliderIndex offers the leaves nearby, Counts filters them,
 * Casts tests each one, and Insert sorts the hit into the caller's buffer. Once the buffer is
 * full, Insert also shortens the sweep that the remaining leaves are tested with.
 */
using System.Numerics;

namespace Engine.Space;

public static partial class Physics
{
    /// <summary>
    /// Shared by all calls for the nearest hit, which is why these must not overlap. It is emptied
    /// after use so that it doesn't keep a collider alive.
    /// </summary>
    private static readonly Hit[] single = new Hit[1];

    /// <summary>
    /// All colliders that a ray meets, each once. With <paramref name="inside"/> also those that it starts in, at
    /// distance 0.
    /// </summary>
    public static int Raycast(
        Vector3 origin, Vector3 direction, float length, Span<Hit> hits,
        int mask = AllLayers, Triggers triggers = Triggers.Default, bool inside = false
    )
    {
        if (!MakeSweep(origin, direction, Vector3.Zero, length, out var sweep))
            return 0;
        var count = 0;
        foreach (var leaf in ColliderIndex.Near(sweep, true, triggers != Triggers.Ignore))
        {
            if (Counts(leaf, mask) && Casts.Ray(leaf, sweep, inside, out var hit))
                Insert(hits, ref count, hit, ref sweep);
        }
        return count;
    }

    /// <summary>The nearest.</summary>
    public static bool Raycast(
        Vector3 origin, Vector3 direction, float length, out Hit hit,
        int mask = AllLayers, Triggers triggers = Triggers.Default
    )
    {
        var found = Raycast(origin, direction, length, single, mask, triggers) > 0;
        hit = found ? single[0] : default;
        single[0] = default;
        return found;
    }

    public static int SphereCast(
        Vector3 origin, float radius, Vector3 direction, float length, Span<Hit> hits,
        int mask = AllLayers, Triggers triggers = Triggers.Default, bool inside = false
    ) => Cast(Shape.Capsule(origin, Vector3.Zero, radius), direction, length, hits, mask, triggers, inside);

    public static int BoxCast(
        Vector3 centre, Vector3 halfSize, Quaternion rotation, Vector3 direction, float length, Span<Hit> hits,
        int mask = AllLayers, Triggers triggers = Triggers.Default, bool inside = false
    ) => Cast(Shape.Box(centre, halfSize, rotation), direction, length, hits, mask, triggers, inside);

    private static int Cast(in Shape moving, Vector3 direction, float length, Span<Hit> hits, int mask, Triggers triggers, bool inside)
    {
        // The size is checked first, since MakeSweep takes the reach as it is.
        if (!IsSize(moving.Reach) || !MakeSweep(moving.Centre, direction, moving.Reach, length, out var sweep))
            return 0;
        var count = 0;
        foreach (var leaf in ColliderIndex.Near(sweep, true, triggers != Triggers.Ignore))
        {
            if (Counts(leaf, mask) && Casts.Solid(leaf, sweep, moving, inside, out var hit))
                Insert(hits, ref count, hit, ref sweep);
        }
        return count;
    }

    internal static bool MakeSweep(Vector3 origin, Vector3 direction, Vector3 reach, float length, out Sweep sweep)
    {
        var squared = direction.LengthSquared();
        // The negated comparisons also turn away NaN. Directions no longer than about 1e-6 are
        // refused before the division.
        if (!IsPlace(origin) || !(squared > 1e-12f) || !float.IsFinite(squared) || !(length >= 0))
        {
            sweep = default;
            return false;
        }
        // Length counts in world units whatever the direction's own length: (0, 0, 5) with length
        // 10 goes 10 along Z, not 50. An infinite length ends at FarthestCast.
        sweep = new Sweep(origin, direction / MathF.Sqrt(squared), reach, Math.Min(length, FarthestCast));
        return true;
    }

    // A full buffer keeps the nearest and shortens the cast to what could still get in.
    private static void Insert(Span<Hit> hits, ref int count, in Hit hit, ref Sweep sweep)
    {
        // With room for three, distances 1, 4, 6 and a new 2, the result is 1, 2, 4 and the sweep
        // shrinks to 4. An empty buffer returns below before anything is written.
        var at = count;
        while (at > 0 && ComesBefore(hit, hits[at - 1]))
            at--;
        if (at == hits.Length)
            return;
        count = Math.Min(count + 1, hits.Length);
        hits[at..(count - 1)].CopyTo(hits[(at + 1)..]);
        hits[at] = hit;
        if (count == hits.Length)
            sweep.Length = hits[count - 1].Distance;
    }

    /// <summary>
    /// Equal distances go by the leaf's order, so the result doesn't depend on which leaf was
    /// visited first.
    /// </summary>
    private static bool ComesBefore(in Hit hit, in Hit other) =>
        hit.Distance < other.Distance
        || (hit.Distance == other.Distance && hit.Collider.leaf.Order < other.Collider.leaf.Order);
}
