/*
 * Writes the change in distance between two points to one axis: with a positive sensitivity, above
 * zero when they close in and below when they part. On a phone the pointer events fill the two
 * Finger slots, and a pinch lasts while both are taken. Elsewhere FollowMouse polls the right
 * button each frame and drives the methods that take positions. Both ways share the finger
 * positions and _isPinching, and set the axis to zero at the end. A MobileSwipeArea found beside
 * this component is switched off during a pinch, so that its axes don't follow the same fingers.
 */
using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

/// <summary>An axis that follows the distance between two fingers; on a desk the right mouse button and its mirror image.</summary>
public partial class MobilePinchArea : Component, IMobileInputArea, IPointerDown, IPointerUp, IDrag
{
    private const float Speed = 100;
    private const int RightButton = 1;

    public string axisName = "Mouse ScrollWheel";
    public float sensitivity = 1;
    public bool interactable = true;

    private readonly Finger[] fingers = [new(), new()];
    private readonly List<GameObject> hits = [];
    private bool _isPinching;
    private int _lastDragFrame;
    private MobileSwipeArea? swipeArea;

    public bool IsPinching => _isPinching && interactable;

    public bool Interactable { get => interactable; set => interactable = value; }

    private bool HasBoth => fingers[0].Pointer is not null && fingers[1].Pointer is not null;

    public void OnPointerDown(PointerEvent eventData)
    {
        if (!InputManager.IsPhone || InputManager.touchedPointerIds.TryGetValue(eventData.Id, out var owner) && owner != this)
            return;
        if (Array.Find(fingers, finger => finger.Pointer is null) is { } free)
            (free.Pointer, free.Position) = (eventData, eventData.Position);
        if (!HasBoth)
            return;
        _isPinching = true;
        swipeArea?.Interactable = false;
    }

    public void OnDrag(PointerEvent eventData)
    {
        if (!InputManager.IsPhone || Array.Find(fingers, finger => finger.Pointer?.Id == eventData.Id) is not { } moved)
            return;
        // Measured before the moved finger's position is overwritten. From 300 to 320 pixels apart
        // the difference is -20, which at a sensitivity of 1 and 0.02 seconds gives -20 * 0.02 *
        // 100 = -40.
        var before = Vector2.Distance(fingers[0].Position, fingers[1].Position);
        (moved.Pointer, moved.Position) = (eventData, eventData.Position);
        if (!HasBoth)
            return;
        UpdateVirtualAxisByDeltaMagnitudeDiff(before - Vector2.Distance(fingers[0].Position, fingers[1].Position));
        InputManager.UpdateMobileInputDragging();
        _lastDragFrame = Time.Frame;
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (!InputManager.IsPhone)
            return;
        if (Array.Find(fingers, finger => finger.Pointer?.Id == eventData.Id) is { } lifted)
            lifted.Pointer = null;
        // One lifted finger ends the pinch; the other keeps its slot, so a new finger can start
        // the next one with it.
        if (!HasBoth)
            EndPinch();
    }

    /// <summary>Begins a pinch of two points.</summary>
    public void OnPointerDown(Vector2 pointerPosition1, Vector2 pointerPosition2)
    {
        (fingers[0].Position, fingers[1].Position) = (pointerPosition1, pointerPosition2);
        _isPinching = true;
        UpdateVirtualAxis(0);
    }

    public void OnZoom_Standalone(Vector2 pointerPosition1, Vector2 pointerPosition2)
    {
        if (!IsPinching)
            return;
        var before = Vector2.Distance(fingers[0].Position, fingers[1].Position);
        (fingers[0].Position, fingers[1].Position) = (pointerPosition1, pointerPosition2);
        UpdateVirtualAxisByDeltaMagnitudeDiff(before - Vector2.Distance(pointerPosition1, pointerPosition2));
    }

    public void OnPointerUp()
    {
        _isPinching = false;
        UpdateVirtualAxis(0);
    }

    public void UpdateVirtualAxis(float value) => InputManager.SetAxis(axisName, interactable ? value : 0);

    public void UpdateVirtualAxisByDeltaMagnitudeDiff(float deltaMagnitudeDiff) =>
        UpdateVirtualAxis(deltaMagnitudeDiff * sensitivity * Time.Delta * Speed);

    protected override void OnCreated()
    {
        Get<Graphic>()?.TakesPointer = true;
        swipeArea = Get<MobileSwipeArea>();
    }

    protected override void OnFrame()
    {
        if (!InputManager.IsPhone)
        {
            FollowMouse();
            return;
        }
        // Without a drag event this frame both are replayed, which brings the axis to zero if
        // neither finger has moved.
        if (!HasBoth || _lastDragFrame >= Time.Frame)
            return;
        OnDrag(fingers[0].Pointer!);
        OnDrag(fingers[1].Pointer!);
    }

    protected override void OnDisabled()
    {
        // A slot left taken would let a single finger count as two after enabling again.
        fingers[0].Pointer = fingers[1].Pointer = null;
        EndPinch();
    }

    private void EndPinch()
    {
        OnPointerUp();
        swipeArea?.Interactable = true;
    }

    private void FollowMouse()
    {
        swipeArea?.Interactable = !IsPinching;
        hits.Clear();
        Pointers.FindHits(Mouse.Position, hits);
        // Only the first hit counts, so a widget found before this area ends the pinch, as does
        // leaving the area.
        if (hits.Count > 0 && hits[0] == GameObject && InputManager.GetMouseButton(RightButton))
        {
            // The mirrored point makes the distance twice that from the origin: from (300, 400) to
            // (360, 480) it grows from 1000 to 1200, a difference of -200.
            if (IsPinching)
                OnZoom_Standalone(Mouse.Position, -Mouse.Position);
            else
                OnPointerDown(Mouse.Position, -Mouse.Position);
        }
        else if (IsPinching)
        {
            OnPointerUp();
        }
    }

    private sealed class Finger
    {
        public PointerEvent? Pointer;
        public Vector2 Position;
    }
}
