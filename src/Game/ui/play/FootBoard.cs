using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Lies below the hotkeys and all that stands beside them: on boards of their own they would be boxes of unequal height.</summary>
[HookOrder(LateFrame = 10)] // after all that hides them
public sealed class FootBoard : Component
{
    private const float Nearby = 16;

    [Authored] private RectTransform hotkeys = null!;

    /// <summary>As long as the board.</summary>
    [Authored] private RectTransform groove = null!;

    [Authored] private Margins edge;

    [Authored] private Margins grooveEdge;

    protected override void OnLateFrame()
    {
        var row = hotkeys.WorldRect;
        var (left, right) = (row.X, row.Right);
        var isSeen = hotkeys.GameObject.Get<WidgetGroup>() is not { Opacity: 0 };
        foreach (var one in OnFootBoard.All)
        {
            var place = one.Place;
            var isOnIt = isSeen && one.IsSeen && place.X < right + Nearby * Canvas.ScreenScale && place.Right > left - Nearby * Canvas.ScreenScale;
            one.Join(isOnIt);
            if (isOnIt)
                (left, right) = (Math.Min(left, place.X), Math.Max(right, place.Right));
        }
        var (before, behind) = ((row.X - left) / Canvas.ScreenScale, (right - row.Right) / Canvas.ScreenScale);
        Reach((RectTransform)Transform, edge, before, behind);
        Reach(groove, grooveEdge, before, behind);
    }

    private static void Reach(RectTransform part, Margins margins, float before, float behind) =>
        part.Margins = margins with { Left = margins.Left - before, Right = margins.Right - behind };
}
