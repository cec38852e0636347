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
    private const float PointerReach = 100;
    private const string EdgeTag = "Edge";
    private const double HeldOrderDelay = 0.1;
    private const double SetOutDelay = 1;
    private const float SteepestGround = 0.5f;
    private const float WallDistance = 0.5f;
    private const float FarthestBehindTrunk = 12;
    private const double DoubleClickDuration = 0.4;

    private bool _getMouseDown;
    private bool _getMouseUp;
    private bool _getMouse;
    private bool _isMouseDragOrHoldOrOverUI;
    private bool _isPressOverUI;
    private Vector3 _mouseDownPosition;
    private double _mouseDownTime;
    private double _lastHeldOrderTime;
    private Vector3 _panelPressPosition;
    private double _panelPressTime = double.NegativeInfinity;
    protected Vector3? _targetPosition;
    protected Vector3? _placeAfterBlow;
    protected bool _didActionOnTarget;

    /// <summary>What the pointer points at, nearest first; the hits are in the physics functions.</summary>
    /// <param name="worldPosition2D">Where the pointer is on a flat map.</param>
    public int FindClickObjects(out Vector3 worldPosition2D)
    {
        worldPosition2D = default;
        return CacheGameplayCameraController.Camera is { } camera
            ? _physicFunctions.RaycastPickObjects(
                camera, InputManager.MousePosition(), CurrentGameInstance.GetTargetLayerMask(), PointerReach, out worldPosition2D, Triggers.Default)
            : 0;
    }

    public virtual void UpdatePointClickInput()
    {
        if (controllerMode == PlayerCharacterControllerMode.WASD
            || ConstructingBuildingEntity.Exists()
            || UICharacterHotkeys.UsingHotkey.Exists()
            || UISceneGameplay?.IsForTwo == true)
        {
            // The click that ends aiming isn't an order to walk there, nor is the one that ends a trade.
            _isPressOverUI = true;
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
            _isPressOverUI = IsPressForPanel() || Get<TouchController>()?.IsOverTouchable(new Vector2(pointer.X, pointer.Y)) == true;
            _mouseDownTime = Time.UnscaledNow;
            _mouseDownPosition = pointer;
        }
        var isDragged = Vector3.DistanceSquared(pointer, _mouseDownPosition) > DETECT_MOUSE_DRAG_DISTANCE_SQUARED;
        var isHeld = Time.UnscaledNow - _mouseDownTime > DETECT_MOUSE_HOLD_DURATION;
        if (isDragged || isHeld || isOverUI)
            _isMouseDragOrHoldOrOverUI = true;
        // What begins on a panel, such as dragging an item out of the bag, isn't meant for the world.
        if (isOverUI || _isPressOverUI || !_getMouse && !_getMouseUp)
            return;

        ClearTarget(true);
        _didActionOnTarget = false;
        var isHeldStill = isHeld && !isDragged;
        var isClicked = _getMouseUp && !_isMouseDragOrHoldOrOverUI;
        // A press may become a click: setting out at once would take whoever is meant from under the pointer.
        var mayBecomeClick = !_getMouseUp && !_isMouseDragOrHoldOrOverUI;
        // Names and pins are drawn over everything, and stand for whoever bears them.
        var pixel = new Vector2(pointer.X, pointer.Y);
        if ((NameInWorld.FindOwnerAt(pixel) ?? NavigatorPopup.FindOwnerAt(pixel)) is { } named
            && named != PlayingCharacterEntity!.GameObject
            && (mayBecomeClick || (isHeldStill ? TryTargetHeld(named) : isClicked && TryTargetClicked(named))))
            return;
        var count = FindClickObjects(out var worldPosition2D);
        GameObject? scenery = null;
        GameObject? trunk = null;
        var (point, normal) = (Vector3.Zero, Vector3.Zero);
        var (trunkPoint, trunkNormal) = (Vector3.Zero, Vector3.Zero);
        for (var i = 0; i < count && scenery is null; i++)
        {
            var found = _physicFunctions.GetRaycastObject(i);
            // Nobody sees where a map ends: whoever clicks there means the sky, or mountains that are far away.
            if (found.Tag == EdgeTag || trunk is not null && Vector3.Distance(trunkPoint, _physicFunctions.GetRaycastPoint(i)) > FarthestBehindTrunk)
                break;
            // The character stands in the middle of the picture: what is meant lies behind it.
            if (found.Get<IGameEntity>()?.Entity == PlayingCharacterEntity || IsLeftOut(found) || IsPastIt(found, i + 1, count) || IsBesideThing(found, pointer))
                continue;
            if (mayBecomeClick && IsSomebody(found) || (isHeldStill ? TryTargetHeld(found) : isClicked && TryTargetClicked(found)))
                return;
            if (isHeldStill || _physicFunctions.GetRaycastIsTrigger(i))
                continue;
            (point, normal) = (_physicFunctions.GetRaycastPoint(i), _physicFunctions.GetRaycastNormal(i));
            if (!IsLookedPast(found))
                scenery = found;
            else if (trunk is null)
                (trunk, trunkPoint, trunkNormal) = (found, point, normal);
        }
        if (scenery is null && trunk is not null)
            (scenery, point, normal) = (trunk, trunkPoint, trunkNormal);
        if ((mayBecomeClick || isClicked) && FindBesidePointer(pointer) is { } missed && (mayBecomeClick || TryTargetClicked(missed)))
            return;
        if (scenery is not null)
        {
            if (isClicked)
                OnClickScenery(trunk ?? scenery);
            SelectedEntity = null;
            _targetPosition = FindFoot(point, normal);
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
        PlayingCharacterEntity!.PointClickMovement(targetPosition);
    }

    /// <summary>Whether what lies behind it is meant.</summary>
    protected virtual bool IsLookedPast(GameObject found) => false;

    /// <summary>Something that does nothing but stand there.</summary>
    protected virtual void OnClickScenery(GameObject found) { }

    public virtual void MoveTo(Vector3 position, bool drawPath) => PlayingCharacterEntity?.PointClickMovement(position);

    /// <summary>So is the second click of a double click, when the first has closed the panel.</summary>
    protected bool IsPressForPanel()
    {
        NotePanelPress();
        return Time.UnscaledNow - _panelPressTime < DoubleClickDuration
            && Vector3.DistanceSquared(InputManager.MousePosition(), _panelPressPosition) <= DETECT_MOUSE_DRAG_DISTANCE_SQUARED;
    }

    /// <summary>In each frame, because nothing else is read while a panel is open.</summary>
    protected void NotePanelPress()
    {
        if (InputManager.GetMouseButtonDown(0) && UISceneGameplay?.IsPointerOverUIObject() == true)
            (_panelPressTime, _panelPressPosition) = (Time.UnscaledNow, InputManager.MousePosition());
    }

    // What is below the ground in the scene says nothing about the ground itself.
    private bool IsLeftOut(GameObject found)
    {
        if (CacheGameplayCameraController.Camera is not { } camera)
            return false;
        if (found.GetInParent<PlantedThing>() is { } planted)
            return Sightline.IsLeftOut(planted, camera);
        var view = found.Get<IGameEntity>() is { Entity.GameObject: var owner } ? BodyView.Find(owner) ?? owner.GetInChildren<ModelView>() : found.Get<ModelView>();
        return view is not null && Sightline.IsLeftOut(view, camera);
    }

    // Bodies take more room than is seen of them. Whoever points past one at something that lies behind it means that.
    private bool IsPastIt(GameObject found, int next, int count)
    {
        if (found.Get<IGameEntity>()?.Entity is not (BaseCharacterEntity or NpcEntity) || CacheGameplayCameraController.Camera is not { } camera)
            return false;
        while (next < count && _physicFunctions.GetRaycastObject(next).Get<IPickupActivatableEntity>() is null)
            next++;
        if (next == count)
            return false;
        return !IsSeenAt(found, camera, InputManager.MousePosition());
    }

    // What lies about stands still: only who points at what is seen of it means it, not the ground around.
    private bool IsBesideThing(GameObject found, Vector3 pointer) =>
        found.Get<IPickupActivatableEntity>() is not null
        && found.GetInChildren<ModelView>() is not null
        && CacheGameplayCameraController.Camera is { } camera
        && !IsSeenAt(found, camera, pointer);

    private static bool IsSeenAt(GameObject found, Camera camera, Vector3 pointer)
    {
        camera.ScreenToRay(new Vector2(pointer.X, pointer.Y), out var origin, out var direction);
        foreach (var view in found.GetAllInChildren<ModelView>())
        {
            if (view.IsMetBy(origin, direction))
                return true;
        }
        return false;
    }

    // Whoever clicks a wall means the ground before it.
    private Vector3 FindFoot(Vector3 point, Vector3 normal)
    {
        if (MapPlane.IsFlat || normal.Y > SteepestGround)
            return point;
        var mask = CurrentGameInstance.GetGameEntityGroundDetectionLayerMask();
        return Physics.Raycast(point + normal * WallDistance, -Vector3.UnitY, PointerReach, out var ground, mask, Triggers.Ignore) ? ground.Point : point;
    }

    private void GoTo(Vector3 position)
    {
        HideNpcDialog();
        ClearQueueUsingSkill();
        _isFollowingTarget = false;
        var character = PlayingCharacterEntity!;
        _placeAfterBlow = position;
        if (!character.CanStepAway && pointClickInterruptCastingSkill)
            character.InterruptCastingSkill();
        SetOutAfterBlow(character);
    }

    // A click during a blow isn't lost.
    private void SetOutAfterBlow(BasePlayerCharacterEntity character)
    {
        if (_placeAfterBlow is not { } place || !character.CanStepAway)
            return;
        _placeAfterBlow = null;
        OnPointClickOnGround(place);
    }

    private bool TryTargetHeld(GameObject found) =>
        found.Get<IHoldActivatableEntity>() is { } entity && entity.CanHoldActivate() && Follow(entity, TargetActionType.HoldClickActivate);

    private bool TryTargetClicked(GameObject found)
    {
        // From behind one sees only the stones around the light.
        var entity = found.Get<ITargetableEntity>() ?? found.GetInParent<WarpPortalEntity>();
        if (entity is null || !entity.Exists() || entity.NotBeingSelectedOnClick())
            return false;
        if (entity is IActivatableEntity activatable && activatable.CanActivate())
            return Follow(entity, activatable.ShouldBeAttackTarget() ? TargetActionType.Attack : TargetActionType.ClickActivate);
        if (entity is IPickupActivatableEntity pickup && pickup.CanPickupActivate())
            return Follow(entity, TargetActionType.ClickActivate);
        return entity is IDamageableEntity damageable && !damageable.IsHideOrDead() && Follow(entity, TargetActionType.Attack);
    }

    protected bool Follow(ITargetableEntity entity, TargetActionType targetActionType)
    {
        SetTarget(entity, targetActionType, true);
        _placeAfterBlow = null;
        _approached = null;
        _isFollowingTarget = true;
        return true;
    }
}
