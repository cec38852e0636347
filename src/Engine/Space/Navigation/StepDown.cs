/*
 * Begin fixes how long the step takes; each GoOn then adds one Time.Delta and returns the next
 * position, until IsUnderWay turns false.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>The way off a rock, or whatever else no way leads down from: first ahead, then down.</summary>
internal struct StepDown
{
    private const float Gravity = 9.8f;
    private const float Shortest = 0.3f; // seconds

    private Vector3 from;
    private Vector3 to;
    private float duration;
    private float passed;

    public readonly bool IsUnderWay => passed < duration;

    public static StepDown Begin(Vector3 from, Vector3 to, float speed)
    {
        var aside = ((to - from) with { Y = 0 }).Length();
        var fall = MathF.Sqrt(2 * MathF.Max(0, from.Y - to.Y) / Gravity);
        // The slowest decides: 4.9 metres down and 2 aside at speed 4 take max(0.3, 1, 0.5) = 1
        // second.
        return new() { from = from, to = to, duration = MathF.Max(Shortest, MathF.Max(fall, aside / MathF.Max(speed, 1))) };
    }

    public Vector3 GoOn()
    {
        passed += Time.Delta;
        var share = MathF.Min(1, passed / duration);
        // Halfway through, half the way aside but only a quarter of the drop is done.
        return Vector3.Lerp(from, to, share) with { Y = from.Y + (to.Y - from.Y) * share * share };
    }
}
