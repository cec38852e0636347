using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>
/// Room for the words and numbers of a fight. They come last in a frame, and each keeps out of all that is read or pressed, of faces and
/// of those before it.
/// </summary>
internal static class FightRoom
{
    private const float Edge = 8;

    private static readonly List<Rectangle> taken = [];
    private static int readIn = -1;

    /// <summary>The free place nearest to the one wanted, which is taken then.</summary>
    /// <param name="own">All that is seen of it, from its place.</param>
    /// <param name="lowest">It never stands lower, if there is room in the picture above.</param>
    public static Vector2? Take(Vector2 wanted, Rectangle own, float lowest)
    {
        if (readIn != Time.Frame)
        {
            readIn = Time.Frame;
            taken.Clear();
            FreeRoom.AddPlaces(taken);
            AboveHeads.AddPlaces(taken);
        }
        var edge = Edge * Canvas.ScreenScale;
        var high = new Vector2(Screen.Width - edge - own.Right, Screen.Height - edge - own.Top);
        var found = FreePlace.Find(taken, wanted, wanted, own, new(edge - own.X, Math.Min(lowest, high.Y)), high);
        if (found is { } at)
            taken.Add(own with { X = at.X + own.X, Y = at.Y + own.Y });
        return found;
    }
}
