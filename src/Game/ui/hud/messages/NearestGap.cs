namespace Brevant;

/// <summary>Finds room for something among what must stay seen.</summary>
internal static class NearestGap
{
    // How far the middle may be aside before another line is better.
    private const float Aside = 0.25f;

    // Below the pointer lies the hand, or its arrow.
    private const float Below = 12;

    private static readonly List<float> columns = [];
    private static readonly List<float> rows = [];

    /// <summary>The lower left corner of the free place nearest to a point; none if everything is taken.</summary>
    public static Vector2? Find(Vector2 wanted, Vector2 size, Vector2 gap, Rectangle within, List<Rectangle> taken)
    {
        columns.Clear();
        rows.Clear();
        var (low, high) = (new Vector2(within.X, within.Y), new Vector2(within.Right, within.Top) - size);
        if (low.X > high.X || low.Y > high.Y)
            return null;
        // The nearest one is right above the point, or lies at the edge of something.
        columns.Add(Math.Clamp(wanted.X - size.X / 2, low.X, high.X));
        rows.Add(Math.Clamp(wanted.Y + gap.Y, low.Y, high.Y));
        foreach (var place in taken)
        {
            FreePlace.AddWithin(columns, place.X - gap.X - size.X, low.X, high.X);
            FreePlace.AddWithin(columns, place.Right + gap.X, low.X, high.X);
            FreePlace.AddWithin(rows, place.Y - gap.Y - size.Y, low.Y, high.Y);
            FreePlace.AddWithin(rows, place.Top + gap.Y, low.Y, high.Y);
        }
        var own = new Rectangle(0, 0, size.X, size.Y);
        Vector2? found = null;
        var shortest = float.MaxValue;
        foreach (var x in columns)
        {
            foreach (var y in rows)
            {
                var way = FindWay(wanted, new(x, y, size.X, size.Y));
                if (way < shortest && FreePlace.FindCover(taken, new(x, y), own) is null)
                    (found, shortest) = (new(x, y), way);
            }
        }
        return found;
    }

    private static float FindWay(Vector2 from, Rectangle place)
    {
        var way = from - Vector2.Clamp(from, new(place.X, place.Y), new(place.Right, place.Top));
        return way.Length() + Math.Abs(from.X - place.Centre.X) * Aside + (place.Centre.Y < from.Y ? Below : 0);
    }
}
