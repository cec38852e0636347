/*
 * Turns one finger's drag into two InputManager axes, and optionally holds named buttons while the
 * finger is down. OnPointerDown claims the pointer, places handle and ring and records where the
 * drag starts; OnDrag then moves the handle and writes the axes, either from its deflection or, as
 * a swipe area, from the finger's latest motion. OnFrame repeats the last event in frames without
 * a drag. OnPointerUp and OnDisabled both end in LetGo, which undoes what the press did. Ownership
 * lies in _previousPointer, which is null while no finger has the stick.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A thumb stick on the screen.</summary>
public partial class MobileMovementJoystick : Component, IMobileInputArea, IPointerDown, IPointerUp, IDrag
{
    private const float SwipeSpeed = 100;

    public int movementRange = 150;
    public bool fixControllerPosition;
    public bool useAxisX = true;
    public bool useAxisY = true;
    public string axisXName = "Horizontal";
    public string axisYName = "Vertical";
    public EMode mode;
    public bool interactable = true;
    public bool setAsLastSiblingOnDrag;
    public bool hideWhileIdle;
    public float axisXScale = 1;
    public float axisYScale = 1;
    public float xSensitivity = 1;
    public float ySensitivity = 1;
    public bool useButtons;
    public string[] buttonKeyNames = [];

    /// <summary>The ring around the handle.</summary>
    public RectTransform? controllerBackground;

    public float backgroundAlphaWhileIdling = 1;
    public float backgroundAlphaWhileMoving = 1;
    public RectTransform controllerHandler = null!;
    public float handlerAlphaWhileIdling = 1;
    public float handlerAlphaWhileMoving = 1;
    public AuthoredEvent onPointerDown = new();
    public AuthoredEvent onPointerUp = new();

    private bool _isDragging;
    private PointerEvent? _previousPointer;
    private Vector2? _previousTouchPosition;
    private int _lastDragFrame;
    private Vector3 _backgroundOffset;
    private Vector3 _defaultControllerLocalPosition;
    private Vector3 _startDragLocalPosition;
    /// <summary>
    /// In screen pixels, unlike _startDragLocalPosition, which is in the handle's local units.
    /// </summary>
    private Vector2 _startDragPosition;
    private int _defaultSiblingIndex;
    /// <summary>
    /// Set when LetGo finds no active parent and leaves the sibling order alone; OnEnabled then
    /// restores it.
    /// </summary>
    private bool _isResettingSiblingIndex;
    private WidgetGroup _canvasGroup = null!;
    private WidgetGroup? _backgroundCanvasGroup;
    private WidgetGroup? _handlerCanvasGroup;
    /// <summary>
    /// Opacity of the whole stick while it is visible; hideWhileIdle puts 0 in its place at rest.
    /// </summary>
    private float _defaultCanvasGroupAlpha;
    private MobileInputConfig? _config;

    public enum EMode
    {
        Default = 0,
        SwipeArea = 1,
    }

    public bool Interactable { get => interactable; set => interactable = value; }

    public bool SetAsLastSiblingOnDrag { get => setAsLastSiblingOnDrag; set => setAsLastSiblingOnDrag = value; }

    public bool HideWhileIdle { get => hideWhileIdle; set => hideWhileIdle = value; }

    public bool IsDragging => _isDragging && interactable;

    public Vector2 CurrentPosition { get; private set; }

    public void OnPointerDown(PointerEvent eventData)
    {
        // A second finger is turned away until the first has let go, and while arranging the press
        // belongs to MobileInputConfig.
        if (!interactable || _previousPointer is not null || _config is { isEditMode: true })
            return;
        _previousPointer = eventData;
        _previousTouchPosition = null;
        // MobileSwipeArea and MobilePinchArea look here and leave a newly pressed pointer alone if
        // another component owns it.
        InputManager.touchedPointerIds[eventData.Id] = this;
        SetButtons(InputManager.SetButtonDown);
        onPointerDown.Invoke();
        if (setAsLastSiblingOnDrag)
            Transform.SiblingIndex = int.MaxValue;
        // A fixed handle starts from its resting place, so a finger landing off its middle
        // deflects it with the first drag. Otherwise the handle jumps under the finger and starts
        // from zero.
        if (fixControllerPosition)
            controllerHandler.LocalPosition = _defaultControllerLocalPosition;
        else
            controllerHandler.Position = new Vector3(eventData.Position, 0);
        PlaceBackground();
        _backgroundCanvasGroup?.Opacity = backgroundAlphaWhileMoving;
        _handlerCanvasGroup?.Opacity = handlerAlphaWhileMoving;
        // Taken after the handle is placed, since both starting points must describe the same
        // spot.
        _startDragPosition = new Vector2(controllerHandler.Position.X, controllerHandler.Position.Y);
        _startDragLocalPosition = controllerHandler.LocalPosition;
        SetDraggingState();
        _isDragging = true;
    }

    public void OnDrag(PointerEvent eventData)
    {
        if (eventData.Id != _previousPointer?.Id)
            return;
        _previousPointer = eventData;
        var previous = _previousTouchPosition ?? eventData.Position;
        _previousTouchPosition = CurrentPosition = eventData.Position;
        // The range is one of the canvas, whatever the window's size.
        var offset = (eventData.Position - _startDragPosition) / Canvas.ScreenScale;
        // With a canvas scale of 2 and a range of 150, a finger 400 pixels to the right gives 200,
        // cut to 150, and a deflection of 1; 150 pixels give 75 and 0.5.
        if (offset.Length() > movementRange)
            offset = Vector2.Normalize(offset) * movementRange;
        controllerHandler.LocalPosition = _startDragLocalPosition + new Vector3(offset, 0);
        // In a swipe area, 10 pixels within a frame of 0.02 seconds give 10 * 0.02 * 100 = 20 at a
        // sensitivity of 1. The first drag after a press has no earlier position and gives 0.
        UpdateVirtualAxes(mode == EMode.SwipeArea
            ? (eventData.Position - previous) * new Vector2(xSensitivity, ySensitivity) * Time.Delta * SwipeSpeed
            : offset / movementRange);
        InputManager.UpdateMobileInputDragging();
        _lastDragFrame = Time.Frame;
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (eventData.Id != _previousPointer?.Id)
            return;
        // Comes before the event, so listeners find the buttons released and the axes at zero.
        LetGo();
        onPointerUp.Invoke();
    }

    public void UpdateVirtualAxes(Vector2 value)
    {
        if (IsDragging)
            Write(value);
    }

    public void SetIdleState() => _canvasGroup.Opacity = hideWhileIdle ? 0 : _defaultCanvasGroupAlpha;

    public void SetDraggingState() => _canvasGroup.Opacity = _defaultCanvasGroupAlpha;

    public void OnLoadAlpha(float alpha) => _defaultCanvasGroupAlpha = alpha;

    protected override void OnStarted()
    {
        _canvasGroup = GetOrAdd<WidgetGroup>();
        // Done before any position is read, because the pivot and anchors can affect
        // LocalPosition.
        Centre(controllerHandler);
        _handlerCanvasGroup = controllerHandler.GameObject.Get<WidgetGroup>();
        _handlerCanvasGroup?.Opacity = handlerAlphaWhileIdling;
        if (controllerBackground?.GameObject == GameObject)
        {
            // Dropped because placing the ring would otherwise move this component itself.
            controllerBackground = null;
            Log.Warning($"{Name} `controllerBackground` must not the same game object with this component");
        }
        if (controllerBackground is not null)
        {
            Centre(controllerBackground);
            _backgroundOffset = controllerBackground.Position - controllerHandler.Position;
            _backgroundCanvasGroup = controllerBackground.GameObject.Get<WidgetGroup>();
            _backgroundCanvasGroup?.Opacity = backgroundAlphaWhileIdling;
        }
        _config = Get<MobileInputConfig>();
        _config?.onLoadAlpha += OnLoadAlpha;
        // Read before SetIdleState, which may set the opacity to 0 and would leave the stick
        // invisible in use.
        _defaultCanvasGroupAlpha = _canvasGroup.Opacity;
        _defaultControllerLocalPosition = controllerHandler.LocalPosition;
        _defaultSiblingIndex = Transform.SiblingIndex;
        SetIdleState();
    }

    protected override void OnEnabled()
    {
        if (!_isResettingSiblingIndex)
            return;
        _isResettingSiblingIndex = false;
        Transform.SiblingIndex = _defaultSiblingIndex;
    }

    // So that the axes follow a finger at rest.
    protected override void OnFrame()
    {
        // With the position unchanged, the default mode writes the same deflection again and a
        // swipe area writes zero.
        if (_previousPointer is not null && _lastDragFrame < Time.Frame)
            OnDrag(_previousPointer);
    }

    // What vanishes under the finger doesn't keep anybody running.
    protected override void OnDisabled()
    {
        if (_previousPointer is not null)
            LetGo();
    }

    protected override void OnDestroyed() => _config?.onLoadAlpha -= OnLoadAlpha;

    private static void Centre(RectTransform rect)
    {
        // Changing anchors and pivot can alter both, so they are kept and put back.
        var (size, position) = (rect.Size, rect.Position);
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        (rect.Size, rect.Position) = (size, position);
    }

    private void LetGo()
    {
        // Needs the pointer's id, so it precedes clearing the field.
        InputManager.touchedPointerIds.Remove(_previousPointer!.Id);
        _previousPointer = null;
        SetButtons(InputManager.SetButtonUp);
        if (setAsLastSiblingOnDrag)
        {
            if (Transform.Parent is { GameObject.ActiveInHierarchy: true })
                Transform.SiblingIndex = _defaultSiblingIndex;
            else
                _isResettingSiblingIndex = true;
        }
        controllerHandler.LocalPosition = _defaultControllerLocalPosition;
        PlaceBackground();
        _backgroundCanvasGroup?.Opacity = backgroundAlphaWhileIdling;
        _handlerCanvasGroup?.Opacity = handlerAlphaWhileIdling;
        // Also if it can't be used any more: nobody else would stop the character.
        Write(Vector2.Zero);
        SetIdleState();
        _isDragging = false;
    }

    private void Write(Vector2 value)
    {
        // A swipe has its sensitivity applied already, so the axis scales count only for the
        // deflection.
        if (useAxisX)
            InputManager.SetAxis(axisXName, value.X * (mode == EMode.SwipeArea ? 1 : axisXScale));
        if (useAxisY)
            InputManager.SetAxis(axisYName, value.Y * (mode == EMode.SwipeArea ? 1 : axisYScale));
    }

    private void PlaceBackground() => controllerBackground?.Position = controllerHandler.Position + _backgroundOffset;

    private void SetButtons(Action<string> set)
    {
        if (!useButtons)
            return;
        foreach (var name in buttonKeyNames)
            set(name);
    }
}
