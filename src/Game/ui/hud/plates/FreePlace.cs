namespace Brevant;

/// <summary>The free place nearest to the one wanted, among all that is taken already.</summary>
internal static class FreePlace
{
    // Of two ways around something the one taken already is a little shorter, or things would go to and fro.
    private const float Habit = 0.5f;

    // What has moved away from something stands right beside it.
    private const float Touch = 0.5f;

    private static readonly List<float> columns = [];
    private static readonly List<float> rows = [];

    /// <param name="shown">Where it stands now.</param>
    /// <param name="own">All that is seen of it, from its place.</param>
    /// <param name="low">As far left and down as its place may be.</param>
    /// <param name="high">As far right and up.</param>
    /// <param name="sideways">How much longer a way aside counts than one up or down.</param>
    public static Vector2? Find(List<Rectangle> taken, Vector2 wanted, Vector2 shown, Rectangle own, Vector2 low, Vector2 high, float sideways = 1)
    {
        if (low.X > high.X || low.Y > high.Y)
            return null;
        wanted = Vector2.Clamp(wanted, low, high);
        if (FindCover(taken, wanted, own) is null)
            return wanted;
        // The nearest one lies at the edge of something, or where two edges meet.
        columns.Clear();
        rows.Clear();
        columns.Add(wanted.X);
        rows.Add(wanted.Y);
        foreach (var place in taken)
        {
            AddWithin(columns, place.X - own.Right, low.X, high.X);
            AddWithin(columns, place.Right - own.X, low.X, high.X);
            AddWithin(rows, place.Y - own.Top, low.Y, high.Y);
            AddWithin(rows, place.Top - own.Y, low.Y, high.Y);
        }
        var weight = new Vector2(sideways, 1);
        Vector2? found = null;
        var shortest = float.MaxValue;
        foreach (var x in columns)
        {
            foreach (var y in rows)
            {
                var at = new Vector2(x, y);
                var way = ((at - wanted) * weight).Length() + ((at - shown) * weight).Length() * Habit;
                if (way < shortest && FindCover(taken, at, own) is null)
                    (found, shortest) = (at, way);
            }
        }
        return found;
    }

    public static Rectangle? FindCover(List<Rectangle> taken, Vector2 at, Rectangle own)
    {
        var place = own with { X = at.X + own.X, Y = at.Y + own.Y };
        foreach (var other in taken)
        {
            if (other.Meet(place) is { Width: > Touch, Height: > Touch })
                return other;
        }
        return null;
    }

    /// <summary>Once, although many things share an edge.</summary>
    public static void AddWithin(List<float> edges, float edge, float low, float high)
    {
        if (edge >= low && edge <= high && !edges.Contains(edge))
            edges.Add(edge);
    }
}
