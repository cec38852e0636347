using Brevant;
using Engine.Devices;
using Engine.Space;

namespace Torvane;

/// <summary>Looking around, and aiming over the shoulder with weapons made for it.</summary>
public partial class BrevantCharacterController
{
    // Pixels that the mouse may move between press and release of a click.
    private const float ClickTolerance = 6;
    private const float AimReach = 400;

    // Whoever lets the right button go sooner has clicked, and whoever moves the mouse by then turns the view.
    private const double HeldToAim = 0.25;

    /// <summary>How far beyond the character it aims if nothing is there to hit.</summary>
    public float attackDistance = 30;

    private readonly Hit[] _aimHits = new Hit[16];
    private Vector3 aimTargetPosition;
    private float centerOriginToCharacterDistance;
    private bool _isTurningView;
    private bool _isAimHeld;
    private double _rightPressedAt;
    private bool _isPointerLocked;
    private float _viewTurned;

    public override bool IsShoulderViewEnabled => FollowCamera.Exists() && FollowCamera.IsShoulderViewEnabled;

    public bool IsRangeWeapon() => FindAimAbility() is not null;

    /// <summary>Also hands over how the weapon aims.</summary>
    public bool IsRangeWeapon(Action<AimWeaponAbility> callback)
    {
        if (FindAimAbility() is not { } ability)
            return false;
        callback(ability);
        return true;
    }

    /// <summary>Begins or ends aiming, if the weapon can.</summary>
    public void AimTigger()
    {
        if (FollowCamera.Exists() && FindAimAbility() is { } ability)
        {
            FollowCamera.AimTigger();
            FollowCamera.SetCrossHair(GenericLayoutPanel.Instance?.crossHair);
            FollowCamera.SetShoulderView(ability.ShoulderViewOffset);
            if (IsShoulderViewEnabled && !(_isTurningView && _viewTurned > ClickTolerance))
                LookAtFoe();
            if (IsShoulderViewEnabled && _isFollowingTarget)
            {
                _isFollowingTarget = false;
                Stop();
            }
        }
        GenericLayoutPanel.Instance?.SetActiveCrossHair(IsShoulderViewEnabled);
    }

    public void StopAiming()
    {
        FollowCamera?.CancelAimTigger();
        GenericLayoutPanel.Instance?.SetActiveCrossHair(false);
    }

    /// <summary>Then it aims at its enemy, wherever the player looks meanwhile.</summary>
    private bool IsFightingByItself => autoCombat || autoHarvest || _isFollowingTarget && TryGetAttackingEntity<IDamageableEntity>(out _);

    private AimWeaponAbility? FindAimAbility() =>
        PlayingCharacterEntity?.EquipWeapons.GetRightHandWeaponItem()?.WeaponAbility as AimWeaponAbility;

    /// <summary>
    /// With the mouse the view turns while its button is held or the weapon is aimed; the pointer then stays where it was.
    /// Sticks and fingers turn it at any time.
    /// </summary>
    private void UpdateView(bool isResting)
    {
        if (InputManager.IsPhone)
            return;
        var isOverUI = UISceneGameplay?.IsPointerOverUIObject() == true;
        // The way that led to where the button went down doesn't count yet.
        var isBeginning = InputManager.GetButtonDown("CameraRotate");
        if (isBeginning)
        {
            _isTurningView = UISceneGameplay?.TakesDrag() != true;
            (_viewTurned, _rightPressedAt) = (0, Time.UnscaledNow);
        }
        _isTurningView &= !isResting && InputManager.GetButton("CameraRotate");
        if (_isTurningView && !isBeginning)
            _viewTurned += Mouse.Move.Length();
        // Panels need the pointer.
        var isAiming = IsShoulderViewEnabled && !UISendNavigationSetup.IsBlockController();
        var isLocked = !isResting && (isAiming || _isTurningView && _viewTurned > ClickTolerance);
        CacheGameplayCameraController.UpdateRotation =
            !isResting && (_isPointerLocked || _isTurningView && !isBeginning || Mouse.Move == Vector2.Zero);
        if (isLocked != _isPointerLocked)
            Mouse.IsLocked = _isPointerLocked = isLocked;
        CacheGameplayCameraController.UpdateZoom = !isResting && !isOverUI;
    }

    private void ReleasePointer()
    {
        if (_isPointerLocked)
            Mouse.IsLocked = _isPointerLocked = false;
    }

    /// <summary>
    /// While the right button is held the weapon is aimed, and a click shoots, also for who turns the view. What is shot until
    /// then still flies to the cross.
    /// </summary>
    private void UpdateHeldAim()
    {
        if (_isAimHeld)
        {
            if (Mouse.IsHeld(MouseButton.Right)
                || _isMouseAttack
                || PressTime < _strikesUntil
                || !PlayingCharacterEntity!.CanStepAway)
                return;
            _isAimHeld = false;
            StopAiming();
        }
        else if (_isTurningView && !IsShoulderViewEnabled && IsRangeWeapon() && IsPointing
            && (Mouse.WentDown(MouseButton.Left) || _viewTurned <= ClickTolerance && Time.UnscaledNow - _rightPressedAt >= HeldToAim))
        {
            AimTigger();
            (_isAimHeld, _viewTurned) = (true, float.PositiveInfinity); // letting go is no click
        }
    }

    private void UpdateAimInput()
    {
        // Turning the view with the same button isn't a click.
        var isClicked = Mouse.WentUp(MouseButton.Right) && _viewTurned <= ClickTolerance && UISceneGameplay?.IsPointerOverUIObject() != true;
        if (isClicked || InputManager.GetButtonDown("AimTigger") && !IsNextEnemyWanted())
            AimTigger();
        if (!IsShoulderViewEnabled || IsFightingByItself || CacheGameplayCameraController.CameraTransform is not { } camera)
            return;
        TurnViewToFoe();
        var ahead = (camera.Forward with { Y = 0 }).Normalized();
        if (ahead.LengthSquared() > 0.1f)
            PlayingCharacterEntity!.SetLookRotation(Angles.LookRotation(ahead));
    }

    // Whoever is shooting at somebody already wants another one, if there is one.
    private bool IsNextEnemyWanted() =>
        _isFollowingTarget
        && TryGetAttackingEntity<BaseCharacterEntity>(out _)
        && FindNextEnemy() is { } next
        && next != SelectedGameEntity;

    protected override void UpdateAim(BasePlayerCharacterEntity character)
    {
        if (IsShoulderViewEnabled && FindAimAbility() is null)
            StopAiming();
        if (!IsShoulderViewEnabled || IsFightingByItself)
        {
            Watch(character.GetTargetEntity() is DamageableEntity found && found != character && !found.IsHideOrDead() ? found : null);
            if (_led is null)
                base.UpdateAim(character);
            else
                AimAt(character, _led);
            return;
        }
        Watch(FindAimTarget(character));
        AimAt(character, FollowCamera!.enableAimBot && FollowCamera.AimbotPostion != Vector3.Zero ? FollowCamera.AimbotPostion : aimTargetPosition);
    }

    /// <summary>Where in the picture the weapon aims. Without one for aiming the view goes back.</summary>
    public Vector3 GetViewpointToRay()
    {
        if (FindAimAbility() is { } ability)
            return ability.ViewPointRay;
        FollowCamera?.CancelAimTigger();
        return default;
    }

    private void AimAt(BasePlayerCharacterEntity character, Vector3 point) =>
        character.AimPosition = character.GetAttackAimPosition(ref _isLeftHandAttacking, FindMeetingPlace(character, point));

    private void AimAt(BasePlayerCharacterEntity character, DamageableEntity foe)
    {
        AimAt(character, foe.OpponentAimTransform.Position);
        if (IsRangeWeapon() && character.AimPosition is { type: AimPositionType.Direction, position: var hand }
            && FindMeetingPlace(character, foe.OpponentAimTransform.Position) is var place
            && FindFreeStart(hand, place, foe) is { } start && start != hand)
            character.AimPosition = BaseCharacterEntity.GetAttackAimPosition(start, place);
    }

    private DamageableEntity? FindAimTarget(BasePlayerCharacterEntity character)
    {
        DamageableEntity? found = null;
        var point = GetViewpointToRay();
        CacheGameplayCameraController.Camera!.ViewportToRay(new Vector2(point.X, point.Y), out var origin, out var direction);
        aimTargetPosition = origin + direction * (centerOriginToCharacterDistance + attackDistance);
        var count = Physics.Raycast(origin, direction, AimReach, _aimHits, Physics.DefaultLayers);
        for (var i = 0; i < count; i++)
        {
            var entity = _aimHits[i].GameObject.Get<IGameEntity>()?.Entity;
            // Areas and the shooter's own back are no targets.
            if (entity == character || entity is null && _aimHits[i].Collider.IsTrigger)
                continue;
            (aimTargetPosition, found) = (_aimHits[i].Point, entity as DamageableEntity);
            break;
        }
        centerOriginToCharacterDistance = Vector3.Distance(origin, character.EntityTransform.Position);
        return found;
    }
}
