using System.Numerics;

namespace Engine.Widgets;

/// <summary>All canvases that are switched on.</summary>
internal static class Canvases
{
    private static readonly List<Canvas> all = [];
    private static readonly List<Canvas> sorted = [];

    public static List<Canvas> All => all;

    public static void Add(Canvas canvas) => all.Add(canvas);

    public static void Remove(Canvas canvas) => all.Remove(canvas);

    /// <summary>Gives everything its place and size.</summary>
    public static void Settle()
    {
        foreach (var canvas in all)
            canvas.FollowScreen();
        LayoutQueue.Run();
    }

    /// <summary>Brings everything up to date that will be drawn or hit.</summary>
    public static void Refresh()
    {
        Settle();
        // Those inside others are refreshed by them.
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i].Transform.Parent is not RectTransform || all[i].IsInWorld || Canvas.Of(all[i].Transform) == all[i])
                all[i].Refresh();
        }
    }

    /// <summary>Everything under a pixel, the topmost first: what lies over the screen, then what stands in the world.</summary>
    public static void FindHits(Vector2 pixel, List<Graphic> found)
    {
        Sort();
        for (var i = sorted.Count - 1; i >= 0; i--)
        {
            var canvas = sorted[i];
            if (!canvas.IsInWorld)
                canvas.FindHits(pixel, found);
            else if (canvas.TryFindPoint(pixel, canvas.Transform, out var point))
                canvas.FindHits(point * canvas.PointsOfUnit, found);
        }
    }

    /// <summary>What was drawn last over a pixel of the screen; texts that may be cut count, too.</summary>
    public static Graphic? FindTop(Vector2 pixel)
    {
        Sort();
        Graphic? top = null;
        for (var i = sorted.Count - 1; i >= 0 && top is null && !sorted[i].IsInWorld; i--)
            top = sorted[i].FindTop(pixel);
        return top;
    }

    public static void Reset()
    {
        all.Clear();
        sorted.Clear();
    }

    private static void Sort()
    {
        sorted.Clear();
        foreach (var canvas in all)
        {
            if (!canvas.HasOwnSheet)
                continue;
            var at = sorted.Count;
            while (at > 0 && IsAbove(sorted[at - 1], canvas))
                at--;
            sorted.Insert(at, canvas);
        }
    }

    private static bool IsAbove(Canvas one, Canvas other) =>
        one.IsInWorld == other.IsInWorld ? (one.Order ?? 0) > (other.Order ?? 0) : other.IsInWorld;
}
