/*
 * Turns container about its vertical axis while a single touch drags over this widget. Each frame
 * FindTouch looks for exactly one held touch whose first hit is this object, and OnFrame then
 * starts, continues or ends the drag through OnPointerDown, OnDrag and OnPointerUp.
 * previousTouchPosition and IsDragging carry the drag from frame to frame.
 */
using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

/// <summary>Dragging over it turns the model that stands there.</summary>
public partial class CharSwipeArea : Component
{
    private const float Smoothness = 10;

    public Transform? container;

    private readonly List<GameObject> raycastResults = [];

    private Quaternion wanted;
    private Vector2 previousTouchPosition;

    public bool IsDragging { get; private set; }

    public void OnPointerDown(float x, float y) => (previousTouchPosition, IsDragging) = (new Vector2(x, y), true);

    public void OnPointerUp() => IsDragging = false;

    public void OnDrag(float x, float y)
    {
        if (!IsDragging || container is null)
            return;
        // Both axes add up to one angle: a move of 6 in x and 2 in y gives 8, while 6 and -6
        // cancel out.
        var delta = x - previousTouchPosition.X + y - previousTouchPosition.Y;
        previousTouchPosition = new Vector2(x, y);
        wanted = container.Rotation * Angles.FromEuler(0, -delta, 0);
        // With a frame of 0.02 seconds the share is 10 * 0.02 = 0.2, so a fifth of the turn is
        // made. The rest is dropped, as wanted is worked out anew from the current rotation.
        container.Rotation = Quaternion.Slerp(container.Rotation, wanted, Math.Clamp(Smoothness * Time.Delta, 0, 1));
    }

    protected override void OnCreated() => Get<Graphic>()?.TakesPointer = true;

    protected override void OnFrame()
    {
        if (FindTouch() is not { } touch)
            OnPointerUp();
        else if (IsDragging)
            OnDrag(touch.Position.X, touch.Position.Y);
        // Of two fingers the one that stays behind doesn't go on turning.
        else if (touch.WentDown || !InputManager.IsPhone)
            OnPointerDown(touch.Position.X, touch.Position.Y);
    }

    // Two fingers mean something else. A drag goes on only where it began.
    private Touch? FindTouch()
    {
        Touch? found = null;
        for (var i = 0; i < Touches.Limit; i++)
        {
            var touch = Touches.Get(i);
            if (!touch.IsHeld || !IsHere(touch.Position))
                continue;
            // A second touch here yields null, which ends the drag in OnFrame.
            if (found is not null)
                return null;
            found = touch;
        }
        return found;
    }

    private bool IsHere(Vector2 position)
    {
        raycastResults.Clear();
        Pointers.FindHits(position, raycastResults);
        // Only the first hit counts, so a widget found before this one blocks the drag.
        return raycastResults is [var first, ..] && first == GameObject;
    }
}
