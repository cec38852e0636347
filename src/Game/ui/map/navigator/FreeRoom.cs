using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>
/// Where signs that point into the world can be read: beside all that is drawn above them just now, beside the hero and beside each
/// other. Those of places out of sight stand below each other at the left or right, always where one looks for them.
/// </summary>
internal static class FreeRoom
{
    // Signs lie on this sheet or lower ones, and all that stands around the picture above it.
    private const int SheetOfSigns = 6;

    // Along the left and right edge signs slide rather than leave it.
    private const float Sideways = 2;

    // Between a sign and the edge of the picture.
    private const float Edge = 8;

    // Between the edge and a sign that stands for what is out of sight.
    private const float BesideColumn = 16;

    private const float TopOfColumns = 280;

    // Right below the party a sign would seem to be another member.
    private const float BelowLists = 32;

    // From below, clear of what stands over the hotkeys.
    internal const float FootOfColumns = 120;

    private const int MostAbove = 4; // his name, what he does, and signs there

    private static readonly List<Rectangle> taken = [];
    private static readonly List<Rectangle> column = [];
    private static int covered;
    private static int widgets;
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

    /// <summary>Names and pins, too: for a sign that is there all evening.</summary>
    public static void TakeNamesAndPins()
    {
        Read();
        NameInWorld.AddPlaces(taken);
        NavigatorPopup.AddPlaces(taken);
    }

    /// <summary>For what comes last in a frame.</summary>
    public static void AddPlaces(List<Rectangle> places)
    {
        Read();
        places.AddRange(taken);
    }

    /// <summary>The highest free place at the left or right, if there is one. Anywhere else it would point at something in the picture.</summary>
    /// <param name="sign">All that is seen of it, from its place.</param>
    public static Vector2? FindInColumn(bool isAtRight, Rectangle sign)
    {
        Read();
        var unit = Canvas.ScreenScale;
        var x = isAtRight ? Screen.Width - BesideColumn * unit - sign.Right : BesideColumn * unit - sign.X;
        var (top, foot) = (Screen.Height - TopOfColumns * unit - sign.Top, FootOfColumns * unit - sign.Y);
        column.Clear();
        for (var i = 0; i < taken.Count; i++)
            column.Add(i < widgets ? Lengthen(taken[i], BelowLists * unit) : taken[i]);
        rows.Clear();
        rows.Add(top);
        foreach (var place in column)
            FreePlace.AddWithin(rows, place.Y - sign.Top, foot, top);
        var highest = float.MinValue;
        foreach (var y in rows)
        {
            if (y > highest && FreePlace.FindCover(column, new(x, y), sign) is null)
                highest = y;
        }
        if (highest >= foot)
            return new(x, highest);
        var lowest = FindNearest(new(x, foot), new(x, foot), sign, isAboveKeys: true);
        return lowest is { } at && MathF.Abs(at.X - x) < 1 ? lowest : null;
    }

    /// <summary>Whoever walks towards something hides it himself. Beside him its sign would tell him to turn, so it stands above him.</summary>
    public static Vector2? FindAboveHero(Vector2 at, Rectangle sign)
    {
        Read();
        if (Place(at, sign).Meet(SeenBodies.HeroBody) is not { Width: > 0, Height: > 0 })
            return null;
        var highest = Screen.Height - Edge * Canvas.ScreenScale - sign.Top;
        for (var tries = 0; tries < MostAbove && at.Y <= highest; tries++)
        {
            if (FreePlace.FindCover(taken, at, sign) is not { } cover)
                return at;
            at.Y = cover.Top - sign.Y;
        }
        return null;
    }

    /// <summary>The free place nearest to the one wanted; none if everything is covered.</summary>
    /// <param name="shown">Where the sign stands now.</param>
    /// <param name="sign">All that is seen of it, from its place.</param>
    /// <param name="isAboveKeys">Never beside or between the hotkeys, where it would seem to be one of their signs.</param>
    public static Vector2? FindNearest(Vector2 wanted, Vector2 shown, Rectangle sign, bool isAboveKeys = false)
    {
        Read();
        var edge = Edge * Canvas.ScreenScale;
        var foot = isAboveKeys ? FootOfColumns * Canvas.ScreenScale : edge;
        var (low, high) = (new Vector2(edge - sign.X, foot - sign.Y), new Vector2(Screen.Width - edge - sign.Right, Screen.Height - edge - sign.Top));
        return FreePlace.Find(taken, wanted, shown, sign, low, high, Sideways);
    }

    private static Rectangle Lengthen(Rectangle place, float below) => place with { Y = place.Y - below, Height = place.Height + below };

    private static Rectangle Place(Vector2 at, Rectangle sign) => sign with { X = at.X + sign.X, Y = at.Y + sign.Y };

    private static void Read()
    {
        if (readIn == Time.Frame)
            return;
        readIn = Time.Frame;
        taken.Clear();
        LayoutQueue.Run(); // a list that has just grown covers more
        Canvas.AddPlatesAbove(SheetOfSigns, taken);
        covered = taken.Count;
        CoversNames.AddPlaces(taken);
        widgets = taken.Count;
        BubbleInWorld.AddPlaces(taken);
        if (SeenBodies.HeroBody.Height > 0)
            taken.Add(SeenBodies.HeroBody);
    }
}
