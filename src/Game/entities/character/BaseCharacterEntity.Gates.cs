namespace Torvane;

/// <summary>What the character may do now.</summary>
public abstract partial class BaseCharacterEntity
{
    // The copy of an action that the server plays for a distant player begins a tick later than the player's own.
    public const double BusyTolerance = 0.3;

    public bool IsPlayingAttackOrUseSkillAnimation() => AttackComponent.IsAttacking || UseSkillComponent.IsUsingSkill;

    public bool IsPlayingReloadAnimation() => ReloadComponent.IsReloading;

    public bool IsPlayingActionAnimation() => IsPlayingAttackOrUseSkillAnimation() || IsPlayingReloadAnimation();

    /// <summary>When the last attack, skill or reload ends; in unscaled time.</summary>
    public double LastActionEndTime =>
        Math.Max(AttackComponent.LastAttackEndTime, Math.Max(UseSkillComponent.LastUseSkillEndTime, ReloadComponent.LastReloadEndTime));

    /// <summary>
    /// Whoever rolls away or uses a skill doesn't see his last blow to its end first, nor shoots an arrow that he still draws.
    /// Only what answers a blow cuts a skill short: a roll, also one with the bow, and what stops his foe.
    /// </summary>
    public bool IsBusyFor(BaseSkill? skill) =>
        (IsOwnedByDistantPlayer ? LastActionEndTime - Time.UnscaledNow >= BusyTolerance : IsPlayingActionAnimation())
        && !(skill.Exists() && (IsDrawingBefore(skill) || HasLanded && (IsAnswer(skill) || !IsSkillGoingOn)));

    // A roll itself goes on to its end.
    private bool IsAnswer(BaseSkill next) => next is DodgeRollSkill || next.StopsFoes && !IsRolling;

    private bool IsDrawingBefore(BaseSkill next) =>
        AttackComponent is HittingComponent { IsDrawing: true }
        || next is DodgeRollSkill && UseSkillComponent is HittingComponent { IsDrawing: true };

    /// <summary>Of a shot that ends for the next skill: whoever had breath enough for either may roll away from it.</summary>
    public int FindStaminaBack(BaseSkill next) =>
        next is DodgeRollSkill && UseSkillComponent is HittingComponent { IsDrawing: true } && UsingSkill is { } shot
            ? shot.GetTotalConsumeStamina(UseSkillComponent.UsingSkillLevel, this)
            : 0;

    /// <summary>Its blow has landed, though one may still see it, and none is about to begin. A roll goes on to its end.</summary>
    public bool CanStepAway => HasLanded && CanDoNextAction() && !IsRolling;

    /// <summary>Neither blades nor teeth nor what is marked on the ground meets whoever rolls: he sees himself gone.</summary>
    public bool IsRolling => UsingSkill is DodgeRollSkill;

    private bool HasLanded =>
        !IsPlayingReloadAnimation()
        && AttackComponent is not BaseCharacterActionComponent { HasLanded: false }
        && UseSkillComponent is not BaseCharacterActionComponent { HasLanded: false };

    private bool IsSkillGoingOn =>
        IsOwnedByDistantPlayer ? UseSkillComponent.LastUseSkillEndTime - Time.UnscaledNow >= BusyTolerance : UseSkillComponent.IsUsingSkill;

    /// <summary>Gives when it would have ended: the next blow comes no sooner. An arrow that was never shot takes no time.</summary>
    public double EndRecovery(BaseSkill next)
    {
        if (AttackComponent is HittingComponent { IsDrawing: true } shot)
            shot.PutArrowBack();
        if (next is DodgeRollSkill && UseSkillComponent is HittingComponent { IsDrawing: true } skill)
            skill.PutArrowBack();
        var end = LastActionEndTime;
        (AttackComponent as BaseCharacterActionComponent)?.EndRecovery();
        if (IsAnswer(next))
            (UseSkillComponent as BaseCharacterActionComponent)?.EndRecovery();
        return end;
    }

    /// <summary>On the server: the character of a player who isn't the host.</summary>
    public bool IsOwnedByDistantPlayer => IsServer && !IsOwnerClientOrOwnedByServer;

    /// <param name="skill">What it shall be, if that is known.</param>
    public virtual bool CanDoActions(BaseSkill? skill = null) => !this.IsDead() && !IsBusyFor(skill);

    public virtual bool CanAttack() =>
        !IsWeaponsSheathed
        && CanDoActions()
        && !CachedData.DisallowAttack
        && (!PassengingVehicleEntity.Exists() || PassengingVehicleSeat.canAttack);

    /// <summary>Until that is over it neither strikes nor casts.</summary>
    public bool IsStunned => CachedData is { DisallowAttack: true, DisallowUseSkill: true };

    /// <summary>By a stun, or by a lack of breath or mana.</summary>
    public bool IsKeptFrom(BaseSkill skill, int level) =>
        CachedData.DisallowUseSkill || CurrentStamina < skill.GetTotalConsumeStamina(level, this) || CurrentMp < skill.GetTotalConsumeMp(level, this);

    /// <summary>By a stun, by what it still casts, or by a lack of breath that no shot gives back.</summary>
    public bool IsHeldBackFrom(DodgeRollSkill roll, int level) =>
        CachedData.DisallowUseSkill || CastingSkillCountDown > 0 || !roll.HasStrengthFor(this, level, out _);

    /// <summary>What it is about to do, and can still be kept from.</summary>
    public BaseSkill? Intent => CanStepAway ? null : UsingSkill;

    public virtual bool CanUseSkill(BaseSkill? skill = null) =>
        CanDoActions(skill) && !CachedData.DisallowUseSkill && (!PassengingVehicleEntity.Exists() || PassengingVehicleSeat.canUseSkill);

    public virtual bool CanUseSkillItem() =>
        !IsWeaponsSheathed
        && CanDoActions()
        && !CachedData.DisallowUseSkill
        && !CachedData.DisallowUseItem
        && (!PassengingVehicleEntity.Exists() || PassengingVehicleSeat.canUseSkill);

    /// <summary>Only its owner sees it, and nobody attacks it.</summary>
    public override bool IsHide() => CachedData.IsHide;

    public virtual bool CanUseItem(bool checkDead = true) => !(checkDead && this.IsDead()) && !CachedData.DisallowUseItem;

    public virtual bool CanEquipItem() => true;

    public virtual bool CanUnEquipItem() => true;

    public virtual bool CanPickup() => true;

    public virtual bool CanDropItem() => true;

    public virtual bool CanRepairItem() => true;

    public virtual bool CanRefineItem() => true;

    public virtual bool CanEnhanceSocketItem() => true;

    public virtual bool CanRemoveEnhancerFromItem() => true;

    public virtual bool CanDismentleItem() => true;

    public virtual bool CanSellItem() => true;

    public virtual bool CanMoveItem() => true;

    private bool IsAllowed(ActionRestriction restriction) =>
        !(restriction.restrictedWhileAirborne && !MovementState.Has(MovementState.IsGrounded))
        && !(restriction.restrictedWhileCrouching && ExtraMovementState == ExtraMovementState.IsCrouching)
        && !(restriction.restrictedWhileCrawling && ExtraMovementState == ExtraMovementState.IsCrawling);
}
