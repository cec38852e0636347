/*
 * Shows a scroll view's position by the place and length of a handle, and turns presses, drags and
 * direction keys into new positions. It doesn't move the handle by itself: it sets the view's
 * Position, and the view answers through Follow, which places the handle. Before the first Follow
 * there is no view, and drags do nothing.
 */
using System.Numerics;

namespace Engine.Widgets;

/// <summary>Shows which part of a scroll view's content is seen, and moves it.</summary>
[NeedsTransform(typeof(RectTransform))]
public class ScrollBar : Selectable, IDrag
{
    private const float ShortestHandle = 24;
    private const float KeyStep = 0.1f;

    [Authored] private RectTransform? handle;
    [Authored] private bool isUpright = true;

    private ScrollView? view;
    private float share = 1;
    private float grabbedAt;

    internal void Follow(ScrollView newView, float position, float newShare)
    {
        view = newView;
        share = Math.Clamp(newShare, 0, 1);
        if (handle is null)
            return;
        var length = isUpright ? Area.Height : Area.Width;
        // The handle's share of the bar, held to a length that can still be grabbed. On a bar of
        // 200 a share of 0.05 is raised to 24 / 200 = 0.12, so at position 1 the handle reaches
        // from 0.88 to 1.
        var part = length > 0 ? Math.Max(share, Math.Min(1, ShortestHandle / length)) : 1;
        var from = position * (1 - part);
        handle.AnchorMin = isUpright ? new Vector2(0, from) : new Vector2(from, 0);
        handle.AnchorMax = isUpright ? new Vector2(1, from + part) : new Vector2(from + part, 1);
        handle.GameObject.SetActive(share < 0.999f);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (handle is null)
            return;
        var at = handle.ToLocalPoint(pointer.Position);
        var own = handle.Rect;
        // Beside the handle a press brings its middle here.
        grabbedAt = own.Contains(at) ? isUpright ? at.Y - own.Y : at.X - own.X : (isUpright ? own.Height : own.Width) / 2;
        // Moves at once, so a press beside the handle brings it there without a drag.
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (view is null || handle is null || !CanBeUsed)
            return;
        var at = ((RectTransform)Transform).ToLocalPoint(pointer.Position);
        var (length, own) = isUpright ? (Area.Height, handle.Height) : (Area.Width, handle.Width);
        // A handle that fills the bar has no way to go, and the division below would be by zero.
        if (length <= own)
            return;
        // The reverse of Follow: on a bar of 200 with a handle of 50, grabbed at 25, a pointer at
        // 125 gives 100 / 150. The view clamps what lies outside 0 to 1.
        var position = ((isUpright ? at.Y - Area.Y : at.X - Area.X) - grabbedAt) / (length - own);
        view.Position = isUpright ? new Vector2(view.Position.X, position) : new Vector2(position, view.Position.Y);
    }

    public override void OnMove(MoveDirection direction)
    {
        // Directions across the bar give 0 and are left to the base class.
        var step = (direction, isUpright) switch
        {
            (MoveDirection.Up, true) or (MoveDirection.Right, false) => KeyStep,
            (MoveDirection.Down, true) or (MoveDirection.Left, false) => -KeyStep,
            _ => 0,
        };
        if (step == 0 || view is null)
            base.OnMove(direction);
        else
            view.Position += isUpright ? new Vector2(0, step) : new Vector2(step, 0);
    }

    private Rectangle Area => ((RectTransform)Transform).Rect;
}
