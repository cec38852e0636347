using System.Numerics;

namespace Engine.Space;

/// <summary>
/// Moves a capsule towards a shape until they touch. Between convex shapes the gap closes at most as fast as along its
/// own direction, so each measured gap gives a step that can't go too far.
/// </summary>
internal static class CapsuleSweep
{
    public const float Tolerance = 1e-4f;
    private const int MostSteps = 24;

    /// <summary>
    /// If it touches already and moves in, the distance is 0. What approaches more slowly than the
    /// <paramref name="slowest"/> share of its speed is taken to pass by.
    /// </summary>
    public static bool Run(
        in Shape shape, Vector3 a, Vector3 b, float radius, Vector3 direction, float length,
        out float distance, out Gap gap, float slowest = 0
    )
    {
        distance = 0;
        gap = default;
        for (var i = 0; i < MostSteps; i++)
        {
            var moved = direction * distance;
            gap = Gap.Between(shape, a + moved, b + moved);
            var closing = -Vector3.Dot(direction, gap.Normal);
            if (closing <= slowest)
                return false;
            var free = gap.Distance - radius;
            if (free <= Tolerance)
                return true;
            distance += free / closing;
            if (distance > length)
                return false;
        }
        return true;
    }
}
