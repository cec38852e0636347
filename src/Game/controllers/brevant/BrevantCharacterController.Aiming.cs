/*
 * Handles the player's view and decides each time where the character's weapon points. UpdateView,
 * UpdateHeldAim and UpdateAimInput read the mouse and buttons and switch the shoulder view on and
 * off through AimTigger and StopAiming. UpdateAim then sets the character's AimPosition: in
 * shoulder view to what lies under the cross, otherwise, or while it fights by itself, to its foe.
 * In both cases _aimed watches the target and supplies the meeting place to aim at.
 */
using Brevant;
using Engine.Devices;
using Engine.Space;

namespace Torvane;

/// <summary>Looking around, and aiming over the shoulder with weapons made for it.</summary>
public partial class BrevantCharacterController
{
    private const float AimReach = 400;

    /// <summary>How far beyond the character it aims if nothing is there to hit.</summary>
    public float attackDistance = 30;

    private readonly Hit[] _aimHits = new Hit[16];
    private readonly MovingTarget _aimed = new();
    private readonly ViewDrag _viewDrag = new();
    private readonly TurnToFoe _turnToFoe = new();
    private Vector3 aimTargetPosition;
    /// <summary>
    /// From the camera to the character, as measured by the last FindAimTarget; the next one uses
    /// it.
    /// </summary>
    private float centerOriginToCharacterDistance;
    /// <summary>
    /// Set only if holding the right button began the aiming. Aiming that was switched on by a
    /// click or a button therefore doesn't end when the button is let go.
    /// </summary>
    private bool _isAimHeld;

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
            // The camera switches first, so each later question about IsShoulderViewEnabled in
            // this method gets the new state.
            FollowCamera.AimTigger();
            FollowCamera.SetCrossHair(GenericLayoutPanel.Instance?.crossHair);
            FollowCamera.SetShoulderView(ability.ShoulderViewOffset);
            // Whoever is just turning the view by hand keeps it; otherwise it would be pulled away
            // to the foe.
            if (IsShoulderViewEnabled && !(_viewDrag.IsHeld && _viewDrag.HasTurned))
                LookAtFoe();
            if (IsShoulderViewEnabled && _isFollowingTarget)
            {
                _isFollowingTarget = false;
                Stop();
            }
        }
        // Runs also if the weapon can't aim, so that the cross matches the view in that case too.
        GenericLayoutPanel.Instance?.SetActiveCrossHair(IsShoulderViewEnabled);
    }

    public void StopAiming()
    {
        FollowCamera?.CancelAimTigger();
        GenericLayoutPanel.Instance?.SetActiveCrossHair(false);
    }

    /// <summary>Then it aims at its enemy, wherever the player looks meanwhile.</summary>
    private bool IsFightingByItself => autoCombat || autoHarvest || _isFollowingTarget && TryGetAttackingEntity<IDamageableEntity>(out _);

    /// <summary>
    /// Only the item in the right hand counts. Without a character, a weapon or a fitting ability
    /// the result is null.
    /// </summary>
    private AimWeaponAbility? FindAimAbility() =>
        PlayingCharacterEntity?.EquipWeapons.GetRightHandWeaponItem()?.WeaponAbility as AimWeaponAbility;

    private void UpdateView(bool isResting)
    {
        if (InputManager.IsPhone)
            return;
        var isOverUI = UISceneGameplay?.IsPointerOverUIObject() == true;
        var isAiming = IsShoulderViewEnabled && !UISendNavigationSetup.IsBlockController();
        CacheGameplayCameraController.UpdateRotation = _viewDrag.Update(isResting, isAiming, UISceneGameplay);
        CacheGameplayCameraController.UpdateZoom = !isResting && !isOverUI;
    }

    /// <summary>
    /// While the right button is held the weapon is aimed, and a click shoots, also for who turns the view. What is shot until
    /// then still flies to the cross.
    /// </summary>
    private void UpdateHeldAim()
    {
        if (_isAimHeld)
        {
            // Letting go isn't enough: the view stays until the mouse attack is over, the time of
            // the strikes has passed and the character can step away.
            if (Mouse.IsHeld(MouseButton.Right)
                || _isMouseAttack
                || PressTime < _strikesUntil
                || !PlayingCharacterEntity!.CanStepAway)
                return;
            _isAimHeld = false;
            StopAiming();
        }
        else if (_viewDrag.IsHeld && !IsShoulderViewEnabled && IsRangeWeapon() && IsPointing
            && (Mouse.WentDown(MouseButton.Left) || _viewDrag.IsHeldStill))
        {
            AimTigger();
            _isAimHeld = true;
            _viewDrag.TakePress();
        }
    }

    private void UpdateAimInput()
    {
        // The button has two uses: if the character is already attacking and another enemy is
        // there, it is left for changing to that one and doesn't aim.
        if (_viewDrag.IsClick && UISceneGameplay?.IsPointerOverUIObject() != true && Brevant.PanelAccess.IsNoneOpenButQuestions
            || InputManager.GetButtonDown("AimTigger") && !IsNextEnemyWanted())
            AimTigger();
        if (!IsShoulderViewEnabled || IsFightingByItself || CacheGameplayCameraController.CameraTransform is not { } camera)
            return;
        // The view is turned towards the foe before its direction is read below, so that the
        // character turns along with it.
        _turnToFoe.Update(CacheGameplayCameraController.Camera!, FollowCamera!, FindAimAbility());
        // Without its height the direction is only a heading. A view straight up or down leaves
        // none, and the length check then keeps the character turned as it was.
        var ahead = (camera.Forward with { Y = 0 }).Normalized();
        if (ahead.LengthSquared() > 0.1f)
            PlayingCharacterEntity!.SetLookRotation(Angles.LookRotation(ahead));
    }

    // Whom the player has chosen, or else who bites.
    private void LookAtFoe()
    {
        var foe = FindChosen() ?? FindFighter(EnemyEntityDetector.detectingRadius);
        // Called with null too if nobody is found, so that no earlier foe stays the goal of the
        // turning.
        _turnToFoe.Begin(foe);
        if (foe is not null)
            SelectedEntity = foe;
    }

    // Whoever is shooting at somebody already wants another one, if there is one.
    private bool IsNextEnemyWanted() =>
        _isFollowingTarget
        && TryGetAttackingEntity<BaseCharacterEntity>(out _)
        && FindNextEnemy() is { } next
        && next != SelectedGameEntity;

    protected override void UpdateAim(BasePlayerCharacterEntity character)
    {
        // Stands before the next check, so that the same call already goes on without the shoulder
        // view.
        if (IsShoulderViewEnabled && (FindAimAbility() is null || !Brevant.PanelAccess.IsNoneOpenButQuestions)) // panels need the pointer
            StopAiming();
        if (!IsShoulderViewEnabled || IsFightingByItself)
        {
            // The foe of a skill goes before the character's target. The character itself and the
            // dead become null, which leaves the aim to the base class.
            _aimed.Watch((FindSkillsFoe() ?? character.GetTargetEntity()) is DamageableEntity found && found != character && !found.IsHideOrDead() ? found : null);
            if (_aimed.Entity is { } foe)
                AimAt(character, foe);
            else
                base.UpdateAim(character);
            return;
        }
        // Has to precede the aiming below, because FindAimTarget also sets aimTargetPosition.
        _aimed.Watch(FindAimTarget(character));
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
        character.AimPosition = character.GetAttackAimPosition(ref _isLeftHandAttacking, _aimed.FindMeetingPlace(character, _isLeftHandAttacking, point));

    private void AimAt(BasePlayerCharacterEntity character, DamageableEntity foe)
    {
        AimAt(character, foe.OpponentAimTransform.Position);
        // The aim just set gives the point from which the shot starts. If LineOfFire finds another
        // start towards the same meeting place, the aim is set again from there; if it finds none
        // or the same one, the first aim stands.
        if (IsRangeWeapon() && character.AimPosition is { type: AimPositionType.Direction, position: var hand }
            && _aimed.FindMeetingPlace(character, _isLeftHandAttacking, foe.OpponentAimTransform.Position) is var place
            && LineOfFire.FindStart(character, _isLeftHandAttacking, hand, place, foe) is { } start && start != hand)
            character.AimPosition = BaseCharacterEntity.GetAttackAimPosition(start, place);
    }

    private DamageableEntity? FindAimTarget(BasePlayerCharacterEntity character)
    {
        DamageableEntity? found = null;
        var point = GetViewpointToRay();
        CacheGameplayCameraController.Camera!.ViewportToRay(new Vector2(point.X, point.Y), out var origin, out var direction);
        // The point for when nothing is hit. With the camera 5 from the character and an
        // attackDistance of 30 it lies 35 along the ray, counted from the camera.
        aimTargetPosition = origin + direction * (centerOriginToCharacterDistance + attackDistance);
        var count = Physics.Raycast(origin, direction, AimReach, _aimHits, Physics.DefaultLayers);
        for (var i = 0; i < count; i++)
        {
            // The first hit that isn't skipped decides. A wall gives a point to aim at but no
            // target, so null is returned along with a changed aimTargetPosition. A trigger counts
            // only if it belongs to an entity.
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
