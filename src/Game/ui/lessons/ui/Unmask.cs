/*
 * Keeps four bars laid around a rectangular hole, so that one target stays uncovered. FitTo moves
 * and sizes the hole over the target, Close shrinks it to nothing, and both then have CoverRest
 * lay the bars out again within the parent.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>A hole in the dark: four bars around its rectangle cover the rest of the parent's.</summary>
public sealed class Unmask : Component
{
    [Authored] private RectTransform left = null!;
    [Authored] private RectTransform right = null!;
    [Authored] private RectTransform above = null!;
    [Authored] private RectTransform below = null!;

    /// <summary>Lies over the target as it is seen, with so much room around it.</summary>
    public void FitTo(RectTransform target, Vector2 margin)
    {
        var hole = (RectTransform)Transform;
        var screen = (RectTransform)Transform.Parent!;
        var seen = target.WorldRect;
        // World sizes are divided by the parent's scale, but the margin is not: a target 200 wide
        // at scale 2 with margin 10 gives a hole 110 wide.
        var scale = screen.Scale.X;
        hole.AnchorMin = hole.AnchorMax = hole.Pivot = new Vector2(0.5f);
        hole.Position = new Vector3(seen.Centre, screen.Position.Z);
        hole.Size = seen.Size / scale + margin;
        CoverRest(hole, screen.Rect);
    }

    /// <summary>
    /// An empty hole in the middle makes the left and right bars meet there, so the whole parent is
    /// covered.
    /// </summary>
    public void Close()
    {
        var hole = (RectTransform)Transform;
        hole.AnchorMin = hole.AnchorMax = hole.Pivot = new Vector2(0.5f);
        (hole.Size, hole.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        CoverRest(hole, ((RectTransform)Transform.Parent!).Rect);
    }

    private void CoverRest(RectTransform hole, Rectangle screen)
    {
        var centre = new Vector2(hole.LocalPosition.X, hole.LocalPosition.Y);
        var (low, high) = (centre - hole.Size / 2, centre + hole.Size / 2);
        // Left and right take the full height, below and above only the hole's width, so no bars
        // overlap.
        Place(left, new(screen.X, screen.Y), new(low.X, screen.Top));
        Place(right, new(high.X, screen.Y), new(screen.Right, screen.Top));
        Place(below, new(low.X, screen.Y), new(high.X, low.Y));
        Place(above, new(low.X, high.Y), new(high.X, screen.Top));
    }

    private static void Place(RectTransform bar, Vector2 low, Vector2 high)
    {
        bar.AnchorMin = bar.AnchorMax = bar.Pivot = new Vector2(0.5f);
        // A hole reaching past the parent's edge would give a negative size; that bar becomes
        // empty instead.
        bar.Size = Vector2.Max(high - low, Vector2.Zero);
        bar.AnchoredPosition = (low + high) / 2;
    }
}
