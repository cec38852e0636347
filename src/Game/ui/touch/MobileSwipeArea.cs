/*
 * Turns the motion of one finger since its last drag event into two axis values. OnPointerDown
 * claims the finger in _previousPointer, OnDrag writes the motion, and OnFrame replays the last
 * event when a frame brings no drag. Lifting the finger or disabling the component goes through
 * LetGo, which zeroes the axes.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Two axes that follow the motion of one finger.</summary>
public partial class MobileSwipeArea : Component, IMobileInputArea, IPointerDown, IPointerUp, IDrag
{
    private const float Speed = 100;

    public bool useAxisX = true;
    public bool useAxisY = true;
    public string axisXName = "Horizontal";
    public string axisYName = "Vertical";
    public float xSensitivity = 1;
    public float ySensitivity = 1;
    public bool interactable = true;

    private bool _isSwiping;
    private PointerEvent? _previousPointer;
    private Vector2? _previousTouchPosition;
    private int _lastDragFrame;

    public bool IsSwiping => _isSwiping && interactable;

    public bool Interactable { get => interactable; set => interactable = value; }

    public void OnPointerDown(PointerEvent eventData)
    {
        // Leaves alone a finger that another component, such as the joystick, has registered, and
        // any second finger.
        if (InputManager.touchedPointerIds.TryGetValue(eventData.Id, out var owner) && owner != this || _previousPointer is not null)
            return;
        _previousPointer = eventData;
        _previousTouchPosition = null;
        _isSwiping = true;
    }

    public void OnDrag(PointerEvent eventData)
    {
        if (eventData.Id != _previousPointer?.Id)
            return;
        _previousPointer = eventData;
        // The first drag counts as no motion. After that, 10 pixels in 0.02 seconds give 20 at a
        // sensitivity of 1.
        var motion = eventData.Position - (_previousTouchPosition ?? eventData.Position);
        _previousTouchPosition = eventData.Position;
        Write(motion * new Vector2(xSensitivity, ySensitivity) * Time.Delta * Speed);
        InputManager.UpdateMobileInputDragging();
        _lastDragFrame = Time.Frame;
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (eventData.Id == _previousPointer?.Id)
            LetGo();
    }

    protected override void OnCreated() => Get<Graphic>()?.TakesPointer = true;

    // A finger at rest drives the axes back to nothing.
    protected override void OnFrame()
    {
        if (_previousPointer is not null && _lastDragFrame < Time.Frame)
            OnDrag(_previousPointer);
    }

    protected override void OnDisabled() => LetGo();

    private void LetGo()
    {
        _previousPointer = null;
        _isSwiping = false;
        Write(Vector2.Zero);
    }

    private void Write(Vector2 value)
    {
        // Zero is written rather than nothing, so the axes don't stick while MobilePinchArea has
        // switched this off. OnDrag goes on tracking the finger meanwhile, which avoids a jump
        // afterwards.
        if (!interactable)
            value = Vector2.Zero;
        if (useAxisX)
            InputManager.SetAxis(axisXName, value.X);
        if (useAxisY)
            InputManager.SetAxis(axisYName, value.Y);
    }
}
