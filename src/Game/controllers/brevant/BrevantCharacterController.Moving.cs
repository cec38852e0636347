/*
 * Turns steering keys, walking orders, following a friend and skill presses into what the
 * character does next. Steering, MoveTo and GoAfter all go through TakeOver, which ends the
 * automatic modes and wipes the pending places and follow flags that the other parts of the
 * controller share. The latter two call it first and only then begin the new way, or it would be
 * wiped as well. UseSkill doesn't take over: it sorts a press into a roll, a step outside, a
 * refusal or a real use. UpdatemovementState keeps the sprint from one call to the next in
 * _isSprinting.
 */
using Engine.Space;
using Engine.Widgets;

namespace Torvane;

/// <summary>Walking and sprinting.</summary>
public partial class BrevantCharacterController
{
    /// <summary>
    /// Limits the search for a free spot for the wagon; if none is found, the place asked for is
    /// kept.
    /// </summary>
    private const float FarthestParked = 8;

    private readonly TappedStep _tappedStep = new();

    /// <summary>
    /// Also true with no key held, as long as a tapped step is still being finished.
    /// </summary>
    private bool IsSteering => ReadMoveDirection() != Vector3.Zero || _tappedStep.IsUnderWay;

    private WUQFollowCameraControls? FollowingCamera =>
        (CacheGameplayCameraController as DefaultGameplayCameraController)?.CameraControls as WUQFollowCameraControls;

    public override void UpdateWASDInput()
    {
        if (controllerMode == PlayerCharacterControllerMode.PointClick)
            return;
        var character = PlayingCharacterEntity!;
        // The flag is worked out before TakeOver runs below, so the call that breaks off a follow
        // or a walk still passes false here.
        var direction = _tappedStep.Finish(LeadUp(ReadMoveDirection()), IsFighting && !_isFollowingTarget && _destination is null);
        var gait = MovementState.Forward;
        // Without a direction nothing is taken over, so a walk or an automatic mode goes on while
        // the keys are idle.
        if (direction != Vector3.Zero)
        {
            HideNpcDialog();
            TakeOver();
            // Who can step away is turned to where he goes, so his gait stays Forward. Otherwise
            // he keeps his facing, and the gait comes from the direction measured against it.
            if (character.CanStepAway)
                character.SetLookRotation(Angles.LookRotation(direction));
            else
                gait = GameplayUtils.GetMovementStateByDirection(direction, character.EntityTransform.Forward);
        }
        character.KeyMovement(direction, gait);
    }

    public override void MoveTo(Vector3 position, bool drawPath)
    {
        HideNpcDialog();
        ForgetFight();
        TakeOver();
        ClearTarget(false);
        // Replaced before the base call, so that the walk and the lead below end at the same spot.
        if (drawPath)
            position = FindRoomToPark(position);
        base.MoveTo(position, drawPath);
        if (!drawPath)
            return;
        BeLed(position);
        // TakeOver has stopped the camera from going along, so this has to come after it.
        FollowingCamera?.GoAlong();
        if (PlayingCharacterEntity is { } character)
            GoAroundFoes(character);
    }

    // Or the wagon would stand in a stall.
    private Vector3 FindRoomToPark(Vector3 place) =>
        PlayingCharacterEntity?.PassengingVehicleEntity is VehicleEntity { Length: > 0 } wagon
        && Navigation.NearestPoint(place, FarthestParked, wagon.Length / 2, out var free) ? free : place;

    public override void GoAfter(BasePlayerCharacterEntity friend)
    {
        HideNpcDialog();
        ForgetFight();
        TakeOver();
        ClearTarget(false);
        base.GoAfter(friend);
        BeLed(friend.EntityTransform.Position);
        FollowingCamera?.GoAlong();
        _sentFor = null; // he doesn't stay there
        _comesToHelp = IsBeset(friend);
        _remarks.TellWhile(() => IsGoingWith(friend), TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_FOLLOWS"), Markup.Neutralize(friend.Title)));
    }

    protected override void OnSetOutWith(BasePlayerCharacterEntity friend) => FollowingCamera?.GoOnAlong();

    protected override void OnLeftBehind(BasePlayerCharacterEntity friend) => _remarks.TellWhile(
        () => !IsGoingWith(friend), TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_FOLLOWS_NO_MORE"), Markup.Neutralize(friend.Title)));

    public override void UseSkill(string id, AimPosition aimPosition)
    {
        if (IsTakingPlace || PlayingCharacterEntity is not { } character || character.IsDead())
            return;
        var skill = GameInstance.Skills.GetValueOrDefault(BaseGameData.MakeDataId(id));
        // The first branch that fits decides. A roll only leaves a wish that UpdateRoll carries
        // out, and never reaches the base method. The second hands over a call of this same
        // method, to be made again later. An id without a skill passes on to the base method, and
        // a skill not learned is checked at level 0.
        if (dodgeRollSkill is { } roll && roll.Id == id)
            AskForRoll();
        else if (IsRefusedInside(id) && StepsOutToHelp(() => UseSkill(id, aimPosition)))
            _tookPartAt = Time.Now;
        else if (skill is null || !IsRefused(skill, character.CachedData.Skills.GetValueOrDefault(skill), aimPosition))
        {
            if (IsBeingLed
                && skill is { IsForEnemies: true }
                && (skill.canUseInSafeZone || PlayingCharacterEntity is { IsInSafeArea: false })) // else it's refused, and he goes on
                EndWay(); // he stays and fights
            SendByPress(!autoCombat && aimPosition.type == AimPositionType.None && skill is { IsForEnemies: true } ? TakeAim(isForSkill: true) : null);
            _tookPartAt = Time.Now;
            _wasAfterChosen = _isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out var foe) && foe == _choice.Foe;
            base.UseSkill(id, aimPosition);
        }
    }

    /// <summary>The automatic modes end. A talk doesn't, unless the player goes away: he may arrive while he speaks.</summary>
    private void TakeOver()
    {
        // Read before the modes are switched off, as afterwards both would be false. A target the
        // player chose himself, with no mode running, is kept.
        var hasTarget = autoHarvest || autoCombat && TargetGameEntity is not null;
        var switches = UIAutoCombatManager.Instance;
        FollowingCamera?.StopGoingAlong();
        if (autoCombat)
            SetAutoCombat(false, switches?.ToggleAutoCombat);
        if (autoHarvest)
            SetAutoHarvest(false, switches?.ToggleAutoHarvest);
        _destination = _placeAfterBlow = _ledTo = null;
        _goal = null;
        _onward = null;
        _isFollowingTarget = _isFightingOn = _isLed = _isSentToFoe = false;
        _felledAt = double.NegativeInfinity;
        if (hasTarget)
            ClearTarget(false);
    }

    /// <summary>Sprinting lasts while the button is held, and as long as there is breath.</summary>
    private void UpdatemovementState()
    {
        var character = PlayingCharacterEntity!;
        // Only a new press starts a sprint; holding the button merely keeps it. So once breath has
        // run out, he must let go and press again.
        if (InputManager.GetButtonDown("Sprint"))
            _isSprinting = true;
        else if (!InputManager.GetButton("Sprint"))
            _isSprinting = false;
        // Too much weight or walking wins over a sprint, even with the button held.
        character.SetExtraMovementState(
            character.CachedData.IsOverweight || _isWalking ? ExtraMovementState.IsWalking
            : _isSprinting && character.CurrentStamina > 0 ? ExtraMovementState.IsSprinting
            : ExtraMovementState.None);
        // With 0.5 stamina left, the state set above is still sprinting, but the flag is cleared
        // here, so the next call sets None. That also keeps the message to one for each press.
        if (!_isSprinting || character.CurrentStamina >= 1)
            return;
        ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NOT_ENOUGH_STAMINA);
        _isSprinting = false;
        InputManager.SetButtonUp("Sprint"); // of those on the screen, which would stay on
    }
}
