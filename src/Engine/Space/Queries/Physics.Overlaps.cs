/*
 * Collects the colliders that touch a standing ball or box. Overlap asks ColliderIndex with a
 * sweep of no length, tests each leaf with Touch, and Insert keeps the results sorted in the
 * caller's buffer. The sort keys sit in a static array beside it, so overlaps must not run inside
 * one another. Counts, IsPlace and IsSize also serve the casts.
 */
using System.Numerics;

namespace Engine.Space;

public static partial class Physics
{
    /// <summary>
    /// Entry i holds the squared distance for found[i], and is valid only below the current count.
    /// </summary>
    private static float[] distances = new float[64];

    /// <summary>Nearest first means here: by the distance of the collider's object, not of its surface.</summary>
    public static int OverlapSphere(
        Vector3 centre, float radius, Span<Collider> found,
        int mask = AllLayers, Triggers triggers = Triggers.Default
    ) => Overlap(Shape.Capsule(centre, Vector3.Zero, radius), found, mask, triggers);

    /// <summary>In the same order as <see cref="OverlapSphere"/>.</summary>
    public static int OverlapBox(
        Vector3 centre, Vector3 halfSize, Quaternion rotation, Span<Collider> found,
        int mask = AllLayers, Triggers triggers = Triggers.Default
    ) => Overlap(Shape.Box(centre, halfSize, rotation), found, mask, triggers);

    private static int Overlap(in Shape shape, Span<Collider> found, int mask, Triggers triggers)
    {
        var reach = shape.Reach;
        if (!IsPlace(shape.Centre) || !IsSize(reach))
            return 0;
        if (distances.Length < found.Length)
            distances = new float[found.Length];
        var count = 0;
        foreach (var leaf in ColliderIndex.Near(new Sweep(shape.Centre, Vector3.Zero, reach, 0), true, triggers != Triggers.Ignore))
        {
            if (Counts(leaf, mask) && Touch.Between(shape, leaf))
                Insert(found, ref count, leaf.Collider, Vector3.DistanceSquared(leaf.Collider.Transform.Position, shape.Centre));
        }
        return count;
    }

    private static void Insert(Span<Collider> found, ref int count, Collider collider, float distance)
    {
        // With room for two, keys 1 and 9 and a new 4, the 9 drops out. A full buffer doesn't end
        // the search, as a later collider's object may be nearer.
        var at = count;
        while (at > 0 && (distance < distances[at - 1] || (distance == distances[at - 1] && collider.leaf.Order < found[at - 1].leaf.Order)))
            at--;
        if (at == found.Length)
            return;
        count = Math.Min(count + 1, found.Length);
        for (var i = count - 1; i > at; i--)
            (found[i], distances[i]) = (found[i - 1], distances[i - 1]);
        (found[at], distances[at]) = (collider, distance);
    }

    private static bool Counts(Leaf leaf, int mask) =>
        (mask >> leaf.Collider.GameObject.Layer & 1) != 0 && !leaf.Collider.IsDestroyed;

    /// <summary>
    /// NaN and infinity fail the comparison too.
    /// </summary>
    private static bool IsPlace(Vector3 point) => point.LengthSquared() < ColliderIndex.Farthest * ColliderIndex.Farthest;

    /// <summary>
    /// Zero is a valid size, which makes a point. NaN fails the comparisons, infinity the sum.
    /// </summary>
    private static bool IsSize(Vector3 reach) =>
        reach.X >= 0 && reach.Y >= 0 && reach.Z >= 0 && float.IsFinite(reach.X + reach.Y + reach.Z);
}
