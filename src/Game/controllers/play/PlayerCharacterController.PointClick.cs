using Brevant;
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Walking to where the player points, and choosing what they click.</summary>
public partial class PlayerCharacterController
{
    public const float DETECT_MOUSE_DRAG_DISTANCE_SQUARED = 100;
    public const float DETECT_MOUSE_HOLD_DURATION = 1;
    public const float MIN_START_MOVE_DISTANCE = 0.01f;
    private const double HeldOrderDelay = 0.1;
    private const double SetOutDelay = 1;
    private const double ShortPress = 0.25;
    private const float SteepestGround = 0.5f;
    private const float WallDistance = 0.5f;
    private const double DoubleClickDuration = 0.4;

    private bool _getMouseDown;
    private bool _getMouseUp;
    private bool _getMouse;
    private bool _isMouseDragOrHoldOrOverUI;
    private bool _isPressDone;
    private Vector3 _mouseDownPosition;
    private double _mouseDownTime;
    private double _lastHeldOrderTime;
    private Vector3 _panelPressPosition;
    private double _panelPressTime = double.NegativeInfinity;
    protected Vector3? _targetPosition;
    protected Vector3? _placeAfterBlow;
    protected bool _didActionOnTarget;

    public virtual void UpdatePointClickInput()
    {
        if (!IsPointing)
        {
            // The click that ends aiming isn't an order to walk there, nor is the one that ends a trade.
            _isPressDone = true;
            return;
        }
        _getMouseDown = InputManager.GetMouseButtonDown(0);
        _getMouseUp = InputManager.GetMouseButtonUp(0);
        _getMouse = InputManager.GetMouseButton(0);
        var pointer = InputManager.MousePosition();
        var isOverUI = UISceneGameplay?.IsPointerOverUIObject() == true;
        if (_getMouseDown)
        {
            _isMouseDragOrHoldOrOverUI = false;
            var pixel = new Vector2(pointer.X, pointer.Y);
            _isPressDone = IsPressForPanel() || IsPressTooLate(pixel) || MakesWay.IsRestingAt(pixel) && FindEnemyUnderPointer() is null
                || Get<TouchController>()?.IsOverTouchable(pixel) == true;
            _mouseDownTime = Time.UnscaledNow;
            _mouseDownPosition = pointer;
        }
        var isDragged = Vector3.DistanceSquared(pointer, _mouseDownPosition) > DETECT_MOUSE_DRAG_DISTANCE_SQUARED;
        var isHeld = Time.UnscaledNow - _mouseDownTime > DETECT_MOUSE_HOLD_DURATION;
        if (isDragged || isHeld || isOverUI)
            _isMouseDragOrHoldOrOverUI = true;
        // What begins on a panel, such as dragging an item out of the bag, isn't meant for the world.
        if (isOverUI || _isPressDone || !_getMouse && !_getMouseUp)
            return;

        ClearTarget(true);
        _didActionOnTarget = false;
        var isHeldStill = isHeld && !isDragged;
        var isClicked = _getMouseUp && !_isMouseDragOrHoldOrOverUI;
        // A press may become a click: setting out at once would take whoever is meant from under the pointer.
        var mayBecomeClick = !_getMouseUp && !_isMouseDragOrHoldOrOverUI;
        var pointed = FindPointed(pointer, isHeldStill ? Purpose.Hold : mayBecomeClick || isClicked ? Purpose.Click : Purpose.Walk, out var worldPosition2D);
        if (pointed.Entity is { } entity)
        {
            // Whoever fights or flees is gone before the button is up again.
            _isPressDone = _getMouseDown && !InputManager.IsPhone && pointed.Action == TargetActionType.Attack && IsSomebody(entity.EntityGameObject);
            if (isHeldStill || isClicked || _isPressDone)
            {
                if (CallBack((entity as IGameEntity)?.Entity as BasePlayerCharacterEntity))
                    return;
                Follow(entity, pointed.Action);
                TellIfSafe(entity, pointed.Action);
                return;
            }
            if (IsSomebody(entity.EntityGameObject) || Time.UnscaledNow - _mouseDownTime < ShortPress)
                return;
            pointed = FindPointed(pointer, Purpose.Walk, out _);
        }
        if (pointed.Scenery is { } scenery)
        {
            if (isClicked)
                OnClickScenery(scenery);
            SelectedEntity = null;
            _targetPosition = FindFoot(pointed.Point, pointed.Normal);
        }
        // A flat map has no ground that could be hit.
        if (MapPlane.IsFlat && _targetPosition is null)
        {
            ClearTarget(false);
            _targetPosition = worldPosition2D;
        }
        if (_targetPosition is { } position)
            GoTo(position);
    }

    public virtual void OnPointClickOnGround(Vector3 targetPosition)
    {
        if (Vector3.Distance(MovementTransform!.Position, targetPosition) <= MIN_START_MOVE_DISTANCE)
            return;
        _destination = targetPosition;
        // Looking for a way takes time, and a held button asks for one each frame.
        var isHeld = _getMouse && !_getMouseDown && !_getMouseUp;
        if (isHeld && Time.UnscaledNow - _lastHeldOrderTime < HeldOrderDelay)
            return;
        _lastHeldOrderTime = Time.UnscaledNow;
        (_ledTo, _host) = (targetPosition, null);
        PlayingCharacterEntity!.PointClickMovement(targetPosition);
        if (!_getMouse)
            OnSentByClick(targetPosition);
        if (_getMouseUp && LeadsNowhere(targetPosition))
            TellNoWay();
    }

    /// <summary>A button that is still held sends him nowhere: the player steers with it.</summary>
    protected virtual void OnSentByClick(Vector3 place) { }

    /// <summary>Something that does nothing but stand there.</summary>
    protected virtual void OnClickScenery(GameObject found) { }

    public virtual void MoveTo(Vector3 position, bool drawPath)
    {
        (_ledTo, _host) = (position, null);
        PlayingCharacterEntity?.PointClickMovement(position);
    }

    /// <summary>What held the character has let go of him for the press that has just begun.</summary>
    public void TakePress() => _isBlockControllerLastFrame = false;

    /// <summary>So is the second click of a double click, when the first has closed the panel.</summary>
    protected bool IsPressForPanel()
    {
        NotePanelPress();
        return Time.UnscaledNow - _panelPressTime < DoubleClickDuration
            && Vector3.DistanceSquared(InputManager.MousePosition(), _panelPressPosition) <= DETECT_MOUSE_DRAG_DISTANCE_SQUARED;
    }

    // Others end a trade while its buttons are pressed. Whoever is bitten needs each of his clicks.
    private bool IsPressTooLate(Vector2 pixel) => !IsHunted() && PanelAccess.WasTakenFrom(pixel);

    /// <summary>In each frame, because nothing else is read while a panel is open.</summary>
    protected void NotePanelPress()
    {
        if (InputManager.GetMouseButtonDown(0) && UISceneGameplay?.IsPointerOverUIObject() == true)
            (_panelPressTime, _panelPressPosition) = (Time.UnscaledNow, InputManager.MousePosition());
    }

    // Whoever clicks a wall means the ground before it.
    private Vector3 FindFoot(Vector3 point, Vector3 normal)
    {
        if (MapPlane.IsFlat || normal.Y > SteepestGround)
            return point;
        var mask = CurrentGameInstance.GetGameEntityGroundDetectionLayerMask();
        return Physics.Raycast(point + normal * WallDistance, -Vector3.UnitY, PointerReach, out var ground, mask, Triggers.Ignore) ? ground.Point : point;
    }

    /// <summary>The player sends him somewhere: whatever he had pressed before for his foes is over.</summary>
    protected virtual void ForgetFight() => GiveUpWaitingSkills("TEXT_SKILL_LEFT");

    private void GoTo(Vector3 position)
    {
        HideNpcDialog();
        ForgetFight();
        _isFollowingTarget = false;
        var character = PlayingCharacterEntity!;
        _placeAfterBlow = position;
        if (!character.CanStepAway && pointClickInterruptCastingSkill)
            character.InterruptCastingSkill();
        SetOutAfterBlow(character);
    }

    // A click during a blow or a stun isn't lost.
    private void SetOutAfterBlow(BasePlayerCharacterEntity character)
    {
        if (_placeAfterBlow is not { } place || !character.CanStepAway || !character.CanMove())
            return;
        _placeAfterBlow = null;
        OnPointClickOnGround(place);
    }

    // Nothing can be hurt from there, and a click that does nothing looks like one that was missed.
    private void TellIfSafe(ITargetableEntity entity, TargetActionType action)
    {
        if (action == TargetActionType.Attack && PlayingCharacterEntity!.IsInSafeArea && IsSomebody(entity.EntityGameObject))
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_CHARACTER_IS_IN_SAFE_AREA);
    }

    protected void Follow(ITargetableEntity entity, TargetActionType targetActionType)
    {
        SetTarget(entity, targetActionType, true);
        SetOutAfterIt();
    }

    protected void SetOutAfterIt()
    {
        _placeAfterBlow = _ledTo = null;
        _approached = null;
        _previousPointClickPosition = Nowhere;
        _isFollowingTarget = true;
    }
}
