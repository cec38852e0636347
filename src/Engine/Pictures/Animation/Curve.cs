/*
 * Interpolates vectors over time with cubic pieces between sorted keys. The constructor works out
 * one slope for each key, and Read blends the two keys around a time with their slopes. Before the
 * first key and after the last the value is held.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Runs smoothly through its keys and never beyond them, so that a pose that is held stays still.</summary>
internal sealed class Curve
{
    private readonly List<(float At, Vector3 Value)> keys;
    private readonly Vector3[] slopes;

    /// <param name="period">After how long it starts again; 0 for never.</param>
    public Curve(List<(float At, Vector3 Value)> given, float period)
    {
        keys = [.. given.OrderBy(key => key.At)];
        if (period > 0 && keys.Count > 0)
        {
            // A key on the seam would be there twice.
            if (keys.Count > 1 && keys[^1].At >= keys[0].At + period - 1e-4f)
                keys.RemoveAt(keys.Count - 1);
            var own = keys.ToArray();
            // Copies from the neighbouring rounds give the keys at the seam proper slopes. Keys at
            // 0 and 0.5 with period 1 become -1, -0.5, 0, 0.5, 1, 1.5.
            keys.InsertRange(0, own.TakeLast(2).Select(key => (key.At - period, key.Value)));
            keys.AddRange(own.Take(2).Select(key => (key.At + period, key.Value)));
        }
        slopes = new Vector3[keys.Count];
        for (var i = 1; i + 1 < keys.Count; i++)
        {
            var before = Slope(i - 1);
            var after = Slope(i);
            for (var axis = 0; axis < 3; axis++)
            {
                var (a, b) = (before[axis], after[axis]);
                // The harmonic mean stays near the flatter side: 1 and 3 give 1.5. Where the
                // direction turns or one side is flat, zero prevents overshoot and a division by
                // zero.
                slopes[i][axis] = a * b <= 0 ? 0 : 2 * a * b / (a + b);
            }
        }
    }

    public Vector3 Read(float time)
    {
        if (keys.Count == 0)
            return default;
        if (time <= keys[0].At)
            return keys[0].Value;
        for (var i = 0; i + 1 < keys.Count; i++)
        {
            var (from, to) = (keys[i], keys[i + 1]);
            if (time > to.At)
                continue;
            var span = to.At - from.At;
            if (span <= 0)
                return to.Value;
            var t = (time - from.At) / span;
            var (t2, t3) = (t * t, t * t * t);
            // Slopes are per second, hence the span. Halfway, both values count 0.5 and the slopes
            // span / 8 and -span / 8.
            return from.Value * (2 * t3 - 3 * t2 + 1)
                + slopes[i] * (span * (t3 - 2 * t2 + t))
                + to.Value * (3 * t2 - 2 * t3)
                + slopes[i + 1] * (span * (t3 - t2));
        }
        return keys[^1].Value;
    }

    /// <summary>
    /// The lower bound keeps keys at the same time from dividing by zero.
    /// </summary>
    private Vector3 Slope(int i) => (keys[i + 1].Value - keys[i].Value) / Math.Max(1e-4f, keys[i + 1].At - keys[i].At);
}
