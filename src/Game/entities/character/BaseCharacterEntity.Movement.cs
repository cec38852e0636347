/*
 * Answers the movement component's questions about speed, jumping and posture, and handles mounts
 * on the server. Speeds are the cached total multiplied by rates for the current action, the
 * posture and the load, and the permissions combine flags in CachedData with restrictions of
 * whatever action is running. Mount spawns a vehicle and puts the rider in its first seat; any
 * change of seat marks the totals, so the next pass computes them anew.
 */
namespace Torvane;

/// <summary>How fast and whether it moves, and how it gets onto a mount.</summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// Minus infinity lets the first mount through without a wait.
    /// </summary>
    protected double _lastMountTime = double.NegativeInfinity;

    public override float GetMoveSpeed(MovementState movementState, ExtraMovementState extraMovementState)
    {
        var rule = CurrentGameplayRule;
        var speed = CachedData.MoveSpeed * GetActionMoveSpeedRate();
        // Under water the swimming rate takes the place of the posture's rate, so sprinting or
        // crouching makes no difference there.
        if (movementState.Has(MovementState.IsUnderWater))
        {
            speed *= rule.GetSwimMoveSpeedRate(this);
        }
        else
        {
            speed *= extraMovementState switch
            {
                ExtraMovementState.IsSprinting => rule.GetSprintMoveSpeedRate(this),
                ExtraMovementState.IsWalking => rule.GetWalkMoveSpeedRate(this),
                ExtraMovementState.IsCrouching => rule.GetCrouchMoveSpeedRate(this),
                ExtraMovementState.IsCrawling => rule.GetCrawlMoveSpeedRate(this),
                _ => 1,
            };
        }
        // Multiplies with the rates before it: a speed of 5, a sprint rate of 1.5 and an
        // overweight rate of 0.5 give 3.75.
        if (CachedData.IsOverweight)
            speed *= rule.GetOverweightMoveSpeedRate(this);
        // Who rolls aside is moved by his own device, which would be drawn back.
        return IsOwnedByDistantPlayer && UsingSkill is { } skill ? Math.Max(speed, skill.SpeedOfUser) : speed;
    }

    public override float GetJumpHeight(MovementState movementState, ExtraMovementState extraMovementState) => CachedData.JumpHeight;

    /// <summary>
    /// The cached rate is a change to normal gravity: 0 leaves it as it is, and -0.5 halves it.
    /// </summary>
    public override float GetGravityRate(MovementState movementState, ExtraMovementState extraMovementState) => CachedData.GravityRate + 1;

    protected override bool CanMove_Implementation() => !this.IsDead() && !CachedData.DisallowMove;

    /// <summary>
    /// Needs some stamina left; at exactly 0 the sprint ends.
    /// </summary>
    protected override bool CanSprint_Implementation() => IsOnDryGround && !CachedData.DisallowSprint && CurrentStamina > 0;

    protected override bool CanWalk_Implementation() => IsOnDryGround && !CachedData.DisallowWalk;

    protected override bool CanCrouch_Implementation() => IsOnDryGround && !CachedData.DisallowCrouch;

    protected override bool CanCrawl_Implementation() => IsOnDryGround && !CachedData.DisallowCrawl;

    /// <summary>
    /// Each restriction counts only while its own action runs, so one left over from an earlier
    /// action forbids nothing.
    /// </summary>
    protected override bool CanJump_Implementation() =>
        !CachedData.DisallowJump
        && !(AttackComponent.IsAttacking && AttackComponent.MovementRestrictionWhileAttacking.jumpRestricted)
        && !(UseSkillComponent.IsUsingSkill && UseSkillComponent.MovementRestrictionWhileUsingSkill.jumpRestricted)
        && !(ReloadComponent.IsReloading && ReloadComponent.MovementRestrictionWhileReloading.jumpRestricted)
        && !(ChargeComponent.IsCharging && ChargeComponent.MovementRestrictionWhileCharging.jumpRestricted);

    /// <summary>
    /// Works like the jump, but no flag in CachedData takes part: a character that can't walk may
    /// still turn.
    /// </summary>
    protected override bool CanTurn_Implementation() =>
        !(AttackComponent.IsAttacking && AttackComponent.MovementRestrictionWhileAttacking.turnRestricted)
        && !(UseSkillComponent.IsUsingSkill && UseSkillComponent.MovementRestrictionWhileUsingSkill.turnRestricted)
        && !(ReloadComponent.IsReloading && ReloadComponent.MovementRestrictionWhileReloading.turnRestricted)
        && !(ChargeComponent.IsCharging && ChargeComponent.MovementRestrictionWhileCharging.turnRestricted);

    /// <summary>Also when only its feet are held.</summary>
    public override bool CanLookAbout() => (CanMove() || IsRooted && !this.IsDead()) && CanTurn();

    /// <summary>It can't walk, but strike whoever comes near.</summary>
    public bool IsRooted => CachedData is { DisallowMove: true, DisallowAttack: false };

    public virtual void Mount(VehicleEntity? mountEntityPrefab)
    {
        if (!IsServer || !mountEntityPrefab.Exists() || Time.UnscaledNow - _lastMountTime < CurrentGameInstance.mountDelay)
            return;
        // Noted before the spawn, so an attempt that fails also has to wait for mountDelay.
        _lastMountTime = Time.UnscaledNow;
        var position = EntityTransform.Position;
        if (PassengingVehicleEntity is { } ridden && ridden.Exists())
        {
            // Read before leaving the old mount, so that the new one appears where that stood and
            // not where the rider gets off.
            position = ridden.Entity.EntityTransform.Position;
            ExitVehicle();
        }
        // Only the heading is kept, so the mount stands upright however the rider is tilted.
        var rotation = Angles.FromEuler(0, EntityTransform.Euler.Y, 0);
        // Without an instance the method ends here; a rider has already left his old mount by then
        // and stays on foot.
        if (CurrentGameManager.Assets.GetObjectInstance(mountEntityPrefab.Identity.HashAssetId, position, rotation) is not { } identity)
            return;
        // Spawned for the rider's connection before he gets in, so the vehicle is already on the
        // network when the seat is taken.
        CurrentGameManager.Assets.NetworkSpawn(identity, 0, ConnectionId);
        if (identity.Get<VehicleEntity>() is { } vehicle)
            EnterVehicle(vehicle, 0);
    }

    public override void SetPassengingVehicle(byte seatIndex, IVehicleEntity? vehicleEntity)
    {
        base.SetPassengingVehicle(seatIndex, vehicleEntity);
        MarkTotals();
    }

    public override bool CanEnterVehicle(IVehicleEntity? vehicleEntity, byte seatIndex, out UITextKeys gameMessage)
    {
        // The base refuses first and with its own message. The distance check relies on it to have
        // turned away a missing vehicle.
        if (!base.CanEnterVehicle(vehicleEntity, seatIndex, out gameMessage))
            return false;
        if (IsGameEntityInDistance(vehicleEntity!.Entity as IBaseActivatableEntity))
            return true;
        gameMessage = UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR;
        return false;
    }

    /// <summary>Not through a wall, and not in the middle of a blow or a deal.</summary>
    protected override void ServerEnterVehicle(uint objectId, byte seatIndex)
    {
        // The dead are refused without a message.
        if (CurrentGameplayRule.CanInteractEntity(this, objectId))
            base.ServerEnterVehicle(objectId, seatIndex);
        else if (!this.IsDead())
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);
    }

    /// <summary>
    /// Both flags are tested because someone can stand on the bottom under water, where none of
    /// these postures is allowed.
    /// </summary>
    private bool IsOnDryGround => MovementState.Has(MovementState.IsGrounded) && !MovementState.Has(MovementState.IsUnderWater);

    // It gets going again only a while after a blow. The copy of a distant player's blow ends later than his own: he would be drawn back
    // where he walks on.
    private float GetActionMoveSpeedRate()
    {
        // A player whose blow has landed is free at once and skips the delay below; one who shoots
        // on stays slowed.
        if (this is BasePlayerCharacterEntity { ShootsOn: false } && CanStepAway)
            return ChargeComponent.IsCharging ? ChargeComponent.MoveSpeedRateWhileCharging : 1;
        var now = Time.UnscaledNow;
        var delay = CurrentGameInstance.returnMoveSpeedDelayAfterAction;
        // For a distant player an action with 0.2 left counts as over, while one with 0.4 left
        // still slows him. For all others the end alone doesn't matter here, as the tests inside
        // look at each action.
        if (!IsOwnedByDistantPlayer || LastActionEndTime - now >= BusyTolerance)
        {
            // Attack goes before skill, and skill before reload. The slower speed outlasts the
            // action by the delay: an attack that ended at 10 with a delay of 0.5 slows until
            // 10.5. A reload has no such delay.
            if (AttackComponent.IsAttacking || now - AttackComponent.LastAttackEndTime < delay)
                return AttackComponent.MoveSpeedRateWhileAttacking;
            if (UseSkillComponent.IsUsingSkill || now - UseSkillComponent.LastUseSkillEndTime < delay)
                return UseSkillComponent.MoveSpeedRateWhileUsingSkill;
            if (ReloadComponent.IsReloading)
                return ReloadComponent.MoveSpeedRateWhileReloading;
        }
        return ChargeComponent.IsCharging ? ChargeComponent.MoveSpeedRateWhileCharging : 1;
    }
}
