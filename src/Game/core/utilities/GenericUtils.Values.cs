/*
 * Small calculations on numbers, dates, vectors, colours and rectangles. Each works on its
 * arguments alone and returns a new value, so callers must use the result: the value they pass in
 * isn't changed. The date helpers count from the Unix epoch, and the two box tests work with half
 * sizes measured from the middle.
 */
namespace Torvane;

public static partial class GenericUtils
{
    /// <summary>Gold, experience and the like stop at the largest number instead of turning negative.</summary>
    public static int Increase(this int a, int b)
    {
        // Adding as long keeps the true sum, so the overflow can be seen before the cast:
        // int.MaxValue + 1 gives int.MaxValue.
        var sum = (long)a + b;
        return sum is > int.MaxValue or < int.MinValue ? int.MaxValue : (int)sum;
    }

    public static DateTime GetStartDateTime() => DateTime.UnixEpoch;

    /// <summary>
    /// The result is in UTC, like the epoch. A count outside the range of DateTime throws.
    /// </summary>
    public static DateTime GetDateTimeBySeconds(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    public static DateTime GetDateTimeByMilliseconds(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);

    /// <summary>
    /// Midnight of the latest startOfWeek on or before the date. Adding 7 keeps the remainder from
    /// turning negative: with Monday (1) as start, Sunday (0) gives 6 % 7, so 6 days back, and
    /// Wednesday (3) gives 9 % 7, so 2.
    /// </summary>
    public static DateTime StartOfWeek(this DateTime date, DayOfWeek startOfWeek) =>
        date.Date.AddDays(-((7 + (int)date.DayOfWeek - (int)startOfWeek) % 7));

    public static Vector3 GetXZ(this Vector3 vector) => new(vector.X, 0, vector.Z);

    public static Vector3 GetXY(this Vector3 vector) => new(vector.X, vector.Y, 0);

    public static Colour SetAlpha(this Colour colour, float alpha) => colour with { A = alpha };

    /// <summary>Whether all corners of the second, grown about its middle, lie in the first.</summary>
    public static bool ContainsRect(this Rectangle rect1, Rectangle rect2, float rect2Scale)
    {
        // From the middle to a corner after scaling: a size of 4 by 2 at scale 1.5 gives 3 by 1.5.
        // In the lines below, "with" binds tighter than the plus, so it mirrors the offset and not
        // the sum.
        var half = rect2.Size / 2 * rect2Scale;
        return rect1.Contains(rect2.Centre - half)
            && rect1.Contains(rect2.Centre + half with { Y = -half.Y })
            && rect1.Contains(rect2.Centre + half with { X = -half.X })
            && rect1.Contains(rect2.Centre + half);
    }

    public static bool IsPointInBox(Vector3 center, Vector3 half, Vector3 dirX, Vector3 dirY, Vector3 dirZ, Vector3 point)
    {
        // Each dot product measures how far the point lies along one axis of the turned box. This
        // holds only if the three directions have length 1 and stand at right angles. Points on
        // the surface count as inside.
        var distance = point - center;
        return MathF.Abs(Vector3.Dot(distance, dirX)) <= half.X
            && MathF.Abs(Vector3.Dot(distance, dirY)) <= half.Y
            && MathF.Abs(Vector3.Dot(distance, dirZ)) <= half.Z;
    }
}
