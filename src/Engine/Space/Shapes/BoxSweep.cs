/*
 * Finds whether a box meets another box or a triangle, and after what distance if it moves. Run
 * tries the candidate directions one after another; for each, Along projects both shapes and turns
 * their overlap into a span of travel. Times keeps the latest Enter and the earliest Leave, and
 * the first direction that leaves no common span ends the search. Touches runs the same test
 * without a direction, so only the present overlap counts.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>
/// Boxes against boxes and triangles, standing or moving: two such shapes are apart if they are along one of their
/// faces' directions or across one edge of each.
/// </summary>
internal static class BoxSweep
{
    /// <summary>
    /// Measured in travel along the direction: a contact entered at most this far back still counts
    /// as met, at distance 0, so a box resting on a face is still stopped by it.
    /// </summary>
    private const float Slack = 2e-3f;

    public static bool Touches(in Shape box, in Shape other) => Run(box, other, Vector3.Zero, 0, out _, out _);

    /// <summary>The normal points at the box. What it is in already isn't met; without a direction only that counts.</summary>
    public static bool Run(in Shape box, in Shape other, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        var times = new Times { Enter = float.NegativeInfinity, Leave = float.PositiveInfinity };
        var apart = other.Centre - box.Centre;
        (distance, normal) = (0, default);
        if (!Along(box.X, ref times, box, other) || !Along(box.Y, ref times, box, other) || !Along(box.Z, ref times, box, other))
            return false;
        // Anything but a triangle is read as a box, with X, Y and Z as its axes and Half as its
        // half sizes.
        if (other.Kind == ShapeKind.Triangle)
        {
            if (!Along(other.Half, ref times, box, other) || !Across(other.Y - other.X, ref times, box, other)
                || !Across(other.Z - other.Y, ref times, box, other) || !Across(other.X - other.Z, ref times, box, other))
                return false;
        }
        else if (!Along(other.X, ref times, box, other) || !Along(other.Y, ref times, box, other) || !Along(other.Z, ref times, box, other)
            || !Across(other.X, ref times, box, other) || !Across(other.Y, ref times, box, other) || !Across(other.Z, ref times, box, other))
        {
            return false;
        }
        if (direction == Vector3.Zero)
            return true;
        // Passed already, out of range, or overlapping from the start by more than the slack.
        if (times.Leave < 0 || times.Enter > length || times.Enter < -Slack)
            return false;
        distance = Math.Max(0, times.Enter);
        normal = times.Axis;
        return true;

        bool Across(Vector3 edge, ref Times times, in Shape box, in Shape other) =>
            Along(Vector3.Cross(box.X, edge), ref times, box, other)
            && Along(Vector3.Cross(box.Y, edge), ref times, box, other)
            && Along(Vector3.Cross(box.Z, edge), ref times, box, other);

        bool Along(Vector3 axis, ref Times times, in Shape box, in Shape other)
        {
            var squared = axis.LengthSquared();
            if (squared < 1e-8f)
                return true; // parallel edges: the faces have it covered
            axis /= MathF.Sqrt(squared);
            var reach = HalfWidth(box, axis);
            float low;
            float high;
            if (other.Kind == ShapeKind.Triangle)
            {
                // A triangle keeps its normal in Half, so its corners are projected one by one
                // instead of through HalfWidth.
                var (a, b, c) = (Vector3.Dot(other.X - box.Centre, axis), Vector3.Dot(other.Y - box.Centre, axis), Vector3.Dot(other.Z - box.Centre, axis));
                (low, high) = (Math.Min(a, Math.Min(b, c)) - reach, Math.Max(a, Math.Max(b, c)) + reach);
            }
            else
            {
                var middle = Vector3.Dot(apart, axis);
                reach += HalfWidth(other, axis);
                (low, high) = (middle - reach, middle + reach);
            }
            // Along this axis the shapes overlap while the box's shift is between low and high.
            // With half sizes of 1 and centres 5 apart that is 3 to 7; at a speed of 0.5 it enters
            // after 6 and leaves after 14.
            var speed = Vector3.Dot(direction, axis);
            // Without movement along the axis an overlap lasts all the way and a gap never closes,
            // so the times stay as they are.
            if (MathF.Abs(speed) < 1e-7f)
                return low <= 0 && high >= 0;
            var (enter, leave) = speed > 0 ? (low / speed, high / speed) : (high / speed, low / speed);
            // Only a later entry replaces the axis, so in a tie the one tried first stays, and
            // faces come before pairs of edges. The sign turns the normal against the movement.
            if (enter > times.Enter)
                (times.Enter, times.Axis) = (enter, speed > 0 ? -axis : axis);
            times.Leave = Math.Min(times.Leave, leave);
            return times.Enter <= times.Leave;
        }
    }

    private static float HalfWidth(in Shape box, Vector3 axis) =>
        MathF.Abs(Vector3.Dot(box.X, axis)) * box.Half.X
        + MathF.Abs(Vector3.Dot(box.Y, axis)) * box.Half.Y
        + MathF.Abs(Vector3.Dot(box.Z, axis)) * box.Half.Z;

    private struct Times
    {
        public float Enter;
        public float Leave;
        public Vector3 Axis;
    }
}
