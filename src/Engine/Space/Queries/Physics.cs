using System.Numerics;

namespace Engine.Space;

/// <summary>
/// Asks what is where, on the main thread. Answers see every object as it stands at that moment, go into the caller's
/// buffer, nearest first, and leave out what doesn't fit. A question that makes no sense finds nothing.
/// </summary>
public static partial class Physics
{
    public const int AllLayers = ~0;

    /// <summary>All but layer 2, which is for what shouldn't be pointed at.</summary>
    public const int DefaultLayers = ~(1 << 2);

    private const float FarthestCast = 1e5f;

    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    internal static void Reset()
    {
        Gravity = new Vector3(0, -9.81f, 0);
        ColliderIndex.Reset();
        TriggerEvents.Reset();
        Navigation.Reset();
        AgentCrowd.Reset();
        ignoredPairs.Clear();
        Array.Clear(ignoredLayers);
    }

    internal static void Step() => TriggerEvents.Step();
}
