using Point = System.Drawing.Point;
using Rectangle = System.Drawing.Rectangle;

namespace Toolkit;

/// <summary>
/// Finds, in one pass over a frame from its first pixel to its last, the pixels that lie together at the smallest values.
/// A pixel that is clearly nearer than all before it begins anew.
/// </summary>
internal struct BlobSearch(float tolerance, int reach, List<Point>? points = null, HashSet<int>? indices = null)
{
    private int left = int.MaxValue;
    private int top = int.MaxValue;
    private int right = int.MinValue;
    private int bottom = int.MinValue;

    /// <summary>The smallest value.</summary>
    public int Depth { get; private set; } = int.MaxValue;

    public readonly int Right => right;

    public readonly Rectangle Box => new(left, top, right - left, bottom - top);

    public readonly Vector2 Centre => new((left + right) / 2, (top + bottom) / 2);

    public void Visit(int x, int y, int index, int value)
    {
        if (value < Depth && value + tolerance < Depth)
        {
            points?.Clear();
            indices?.Clear();
            Accept(x, y, index);
            (left, right, top, bottom, Depth) = (x, x, y, y, value);
        }
        else if (value < Depth)
            Depth = value;
        else if (value - Depth > tolerance)
            return;
        if (Widen(x, y))
            Accept(x, y, index);
    }

    // Sides that were widened stay so, also if the pixel turns out to be too far away.
    private bool Widen(int x, int y)
    {
        if (x < left)
        {
            if (left - x > reach)
                return false;
            left = x;
        }
        if (x > right)
        {
            if (x - right > reach)
                return false;
            right = x;
        }
        if (y < top)
        {
            if (top - y > reach)
                return false;
            top = y;
        }
        if (y > bottom)
        {
            if (y - bottom > reach)
                return false;
            bottom = y;
        }
        return true;
    }

    private readonly void Accept(int x, int y, int index)
    {
        points?.Add(new Point(x, y));
        indices?.Add(index);
    }
}
