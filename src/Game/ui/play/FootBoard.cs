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

    private WidgetGroup group = null!;
    private (float Before, float Behind) reach; // beyond the hotkeys

    protected override void OnCreated() => group = hotkeys.GameObject.GetOrAdd<WidgetGroup>();

    protected override void OnLateFrame()
    {
        var row = hotkeys.WorldRect;
        var (left, right, near) = (row.X, row.Right, Nearby * Canvas.ScreenScale);
        foreach (var one in OnFootBoard.All)
        {
            var place = one.Place;
            var isOnIt = group.Opacity > 0 && one.IsSeen && place.X < right + near && place.Right > left - near;
            one.Join(isOnIt);
            if (isOnIt)
                (left, right) = (Math.Min(left, place.X), Math.Max(right, place.Right));
        }
        var now = ((row.X - left) / Canvas.ScreenScale, (right - row.Right) / Canvas.ScreenScale);
        if (now == reach)
            return;
        Grow((RectTransform)Transform, now);
        Grow(groove, now);
        reach = now;
    }

    private void Grow(RectTransform part, (float Before, float Behind) now)
    {
        var (before, behind) = (now.Before - reach.Before, now.Behind - reach.Behind);
        part.SizeDelta += new Vector2(before + behind, 0);
        part.AnchoredPosition += new Vector2(behind * part.Pivot.X - before * (1 - part.Pivot.X), 0);
    }
}
