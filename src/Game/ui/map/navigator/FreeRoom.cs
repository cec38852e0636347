using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>
/// Where signs that point into the world can be read: beside all that is drawn above them just now, beside the hero and beside each
/// other. At the edge of the picture they don't stand on faces either.
/// </summary>
internal static class FreeRoom
{
    // Signs lie on this sheet or lower ones, and all that stands around the picture above it.
    private const int SheetOfSigns = 6;

    // Along the left and right edge signs slide rather than leave it.
    private const float Sideways = 2;

    // Between a sign and the edge of the picture.
    private const float Edge = 8;

    // Of two ways around something the one taken already is a little shorter, or the sign would go to and fro.
    private const float Habit = 0.5f;

    private static readonly List<Rectangle> taken = [];
    private static readonly List<Rectangle> faces = [];
    private static int covered;
    private static readonly List<float> columns = [];
    private static readonly List<float> rows = [];
    private static int readIn = -1;

    /// <summary>Whether something that is drawn above names and signs lies there.</summary>
    public static bool IsCovered(Rectangle place)
    {
        Read();
        for (var i = 0; i < covered; i++)
        {
            if (taken[i].Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    /// <summary>Others keep out of it for the rest of the frame.</summary>
    public static void Take(Rectangle place)
    {
        Read();
        taken.Add(place);
    }

    /// <summary>The free place nearest to the one wanted; none if everything is covered.</summary>
    /// <param name="shown">Where the sign stands now.</param>
    /// <param name="sign">All that is seen of it, from its place.</param>
    public static Vector2? FindNearest(Vector2 wanted, Vector2 shown, Rectangle sign)
    {
        Read();
        var edge = Edge * Canvas.ScreenScale;
        var (low, high) = (new Vector2(edge - sign.X, edge - sign.Y), new Vector2(Screen.Width - edge - sign.Right, Screen.Height - edge - sign.Top));
        if (low.X > high.X || low.Y > high.Y)
            return null;
        var inside = Vector2.Clamp(wanted, low, high);
        var isAtEdge = inside != wanted;
        wanted = inside;
        if (IsFree(wanted, sign, isAtEdge))
            return wanted;
        // The nearest one lies at the edge of something, or where two edges meet.
        columns.Clear();
        rows.Clear();
        columns.Add(wanted.X);
        rows.Add(wanted.Y);
        AddEdges(taken, sign, low, high);
        if (isAtEdge)
            AddEdges(faces, sign, low, high);
        Vector2? found = null;
        var shortest = float.MaxValue;
        foreach (var x in columns)
        {
            foreach (var y in rows)
            {
                var at = new Vector2(x, y);
                var way = Length(at - wanted) + Length(at - shown) * Habit;
                if (way < shortest && IsFree(at, sign, isAtEdge))
                    (found, shortest) = (at, way);
            }
        }
        return found;
    }

    private static float Length(Vector2 way) => (way * new Vector2(Sideways, 1)).Length();

    private static void AddEdges(List<Rectangle> places, Rectangle sign, Vector2 low, Vector2 high)
    {
        foreach (var place in places)
        {
            Add(columns, place.X - sign.Right, low.X, high.X);
            Add(columns, place.Right - sign.X, low.X, high.X);
            Add(rows, place.Y - sign.Top, low.Y, high.Y);
            Add(rows, place.Top - sign.Y, low.Y, high.Y);
        }
    }

    private static void Add(List<float> edges, float edge, float low, float high)
    {
        if (edge >= low && edge <= high)
            edges.Add(edge);
    }

    private static bool IsFree(Vector2 at, Rectangle sign, bool isAtEdge)
    {
        var place = sign with { X = at.X + sign.X, Y = at.Y + sign.Y };
        return IsFree(taken, place) && (!isAtEdge || IsFree(faces, place));
    }

    private static bool IsFree(List<Rectangle> places, Rectangle place)
    {
        foreach (var other in places)
        {
            // Signs stand right beside what they have moved away from.
            if (other.Meet(place) is { Width: > 0.5f, Height: > 0.5f })
                return false;
        }
        return true;
    }

    private static void Read()
    {
        if (readIn == Time.Frame)
            return;
        readIn = Time.Frame;
        taken.Clear();
        Canvas.AddPlatesAbove(SheetOfSigns, taken);
        covered = taken.Count;
        CoversNames.AddPlaces(taken);
        if (NameInWorld.HeroBody.Height > 0)
            taken.Add(NameInWorld.HeroBody);
        faces.Clear();
        NameInWorld.AddNearFaces(faces);
    }
}
