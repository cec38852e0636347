/*
 * Keeps which colliders and layers are to ignore each other, and answers through Meet whether two
 * may interact. Pairs are stored once, sorted by leaf order, so both ways of naming them find the
 * same entry. Layers use one bit mask each, always written on both sides.
 */
namespace Engine.Space;

// What is ignored passes through each other and isn't reported as a trigger. Queries don't care.
public static partial class Physics
{
    /// <summary>
    /// Entries are found by leaf order, so a collider's order must not change while a pair of it is
    /// stored.
    /// </summary>
    private static readonly HashSet<(Collider, Collider)> ignoredPairs = [];
    private static readonly int[] ignoredLayers = new int[32];

    public static void IgnorePair(Collider first, Collider second, bool ignore = true)
    {
        if (!first.Exists() || !second.Exists() || first == second)
            return;
        if (ignore)
            ignoredPairs.Add(InOrder(first, second));
        else
            ignoredPairs.Remove(InOrder(first, second));
        first.MarkChanged();
    }

    public static bool IsPairIgnored(Collider first, Collider second) =>
        ignoredPairs.Count > 0 && ignoredPairs.Contains(InOrder(first, second));

    public static void IgnoreLayers(int first, int second, bool ignore = true)
    {
        // As uint a negative layer becomes huge, so one comparison covers both ends.
        if ((uint)first > 31 || (uint)second > 31)
            throw new ArgumentOutOfRangeException(nameof(first), $"layers are 0 to 31, not {first} and {second}");
        if (ignore)
        {
            // Layers 3 and 5 set bit 5 in entry 3 and bit 3 in entry 5, so either order of asking
            // gives the same answer.
            ignoredLayers[first] |= 1 << second;
            ignoredLayers[second] |= 1 << first;
        }
        else
        {
            ignoredLayers[first] &= ~(1 << second);
            ignoredLayers[second] &= ~(1 << first);
        }
    }

    public static bool AreLayersIgnored(int first, int second) => (ignoredLayers[first] >> second & 1) != 0;

    /// <summary>Whether the two may meet at all.</summary>
    internal static bool Meet(Collider first, Collider second) =>
        first.GameObject != second.GameObject
        && !AreLayersIgnored(first.GameObject.Layer, second.GameObject.Layer)
        && !IsPairIgnored(first, second);

    internal static void ForgetPairs(Collider collider)
    {
        if (ignoredPairs.Count > 0)
            ignoredPairs.RemoveWhere(pair => pair.Item1 == collider || pair.Item2 == collider);
    }

    private static (Collider, Collider) InOrder(Collider first, Collider second) =>
        first.leaf.Order <= second.leaf.Order ? (first, second) : (second, first);
}
