/*
 * Owns a TouchController, updates it each frame while IsActive is set, and passes listeners on to
 * it. The controller is made in OnCreated, and only if touchEnable is set by then; without one,
 * adding or removing a listener does nothing. Text from the on-screen keyboard waits in
 * InputString until a reader takes it out.
 */
namespace QEL;

/// <summary>Fingers for a scene that is turned and touched, and what the keyboard on the screen has typed.</summary>
public partial class InputManager : Component
{
    public const int MaxTouch = 1;
    public const int LeftHand = 0;
    public const int RightHand = 1;

    public bool touchEnable;
    public bool IsActive;

    private TouchController? touchController;

    public static InputManager? Instance { get; private set; }

    public Queue<string> InputString { get; } = [];

    public void AddTouchBeginEvent(TouchController.OnBegin callback) => touchController?.AddTouchBeginEvent(callback);

    public void AddTouchMoveEvent(TouchController.OnMove callback) => touchController?.AddTouchMoveEvent(callback);

    public void AddSwipeEvent(TouchController.OnSwipe callback) => touchController?.AddSwipeEvent(callback);

    public void AddTapEvent(TouchController.OnTap callback) => touchController?.AddTapEvent(callback);

    public void AddZoomEvent(TouchController.OnZoom callback) => touchController?.AddZoomEvent(callback);

    public void RemoveTapEvent(TouchController.OnTap callback) => touchController?.RemoveTapEvent(callback);

    public void RemoveZoomEvent(TouchController.OnZoom callback) => touchController?.RemoveZoomEvent(callback);

    public void OnVirtualKeyboard(string name) => InputString.Enqueue(name);

    protected override void OnCreated()
    {
        Instance = this;
        // Static, so it holds for every TouchController in the program: while it is false, a
        // second finger isn't seen and zoom listeners aren't called.
        TouchController.SeesTwo = false;
        if (touchEnable)
            touchController = new TouchController();
    }

    protected override void OnFrame()
    {
        if (IsActive)
            touchController?.Update();
    }
}
