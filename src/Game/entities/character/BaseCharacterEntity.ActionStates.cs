/*
 * Passes the state of the attack, skill, reload and charge components through the entity, so that
 * callers need not reach for the components. Nothing is cached here: a read asks the component
 * anew, and a duration setter writes straight into it. The component must therefore be in place
 * before its properties are touched, and two reads in a row may differ.
 */
namespace Torvane;

/// <summary>What its action components say of themselves.</summary>
public abstract partial class BaseCharacterEntity
{
    public bool IsAttacking => AttackComponent.IsAttacking;

    public double LastAttackEndTime => AttackComponent.LastAttackEndTime;

    public float MoveSpeedRateWhileAttacking => AttackComponent.MoveSpeedRateWhileAttacking;

    public MovementRestriction MovementRestrictionWhileAttacking => AttackComponent.MovementRestrictionWhileAttacking;

    /// <summary>
    /// Setting the total leaves the trigger durations as they are; whoever changes one has to keep
    /// the other in step.
    /// </summary>
    public float AttackTotalDuration
    {
        get => AttackComponent.AttackTotalDuration;
        set => AttackComponent.AttackTotalDuration = value;
    }

    /// <summary>
    /// No copy is made here: the component is handed the very array that the caller assigns.
    /// </summary>
    public float[] AttackTriggerDurations
    {
        get => AttackComponent.AttackTriggerDurations;
        set => AttackComponent.AttackTriggerDurations = value;
    }

    public bool IsUsingSkill => UseSkillComponent.IsUsingSkill;

    public double LastUseSkillEndTime => UseSkillComponent.LastUseSkillEndTime;

    public float MoveSpeedRateWhileUsingSkill => UseSkillComponent.MoveSpeedRateWhileUsingSkill;

    public MovementRestriction MovementRestrictionWhileUsingSkill => UseSkillComponent.MovementRestrictionWhileUsingSkill;

    public float UseSkillTotalDuration
    {
        get => UseSkillComponent.UseSkillTotalDuration;
        set => UseSkillComponent.UseSkillTotalDuration = value;
    }

    public float[] UseSkillTriggerDurations
    {
        get => UseSkillComponent.UseSkillTriggerDurations;
        set => UseSkillComponent.UseSkillTriggerDurations = value;
    }

    /// <summary>
    /// May be null, so test it before use. ApplyBuff looks at its type to decide whether a new buff
    /// breaks off the skill.
    /// </summary>
    public BaseSkill? UsingSkill => UseSkillComponent.UsingSkill;

    public int UsingSkillLevel => UseSkillComponent.UsingSkillLevel;

    public bool IsCastingSkillCanBeInterrupted => UseSkillComponent.IsCastingSkillCanBeInterrupted;

    public bool IsCastingSkillInterrupted => UseSkillComponent.IsCastingSkillInterrupted;

    public float CastingSkillDuration => UseSkillComponent.CastingSkillDuration;

    public float CastingSkillCountDown => UseSkillComponent.CastingSkillCountDown;

    public int ReloadingAmmoAmount => ReloadComponent.ReloadingAmmoAmount;

    public bool IsReloading => ReloadComponent.IsReloading;

    public double LastReloadEndTime => ReloadComponent.LastReloadEndTime;

    public float MoveSpeedRateWhileReloading => ReloadComponent.MoveSpeedRateWhileReloading;

    public MovementRestriction MovementRestrictionWhileReloading => ReloadComponent.MovementRestrictionWhileReloading;

    public float ReloadTotalDuration
    {
        get => ReloadComponent.ReloadTotalDuration;
        set => ReloadComponent.ReloadTotalDuration = value;
    }

    public float[] ReloadTriggerDurations
    {
        get => ReloadComponent.ReloadTriggerDurations;
        set => ReloadComponent.ReloadTriggerDurations = value;
    }

    /// <summary>
    /// StopCharge returns false and leaves the component alone while this is false.
    /// </summary>
    public bool IsCharging => ChargeComponent.IsCharging;

    /// <summary>
    /// Attack reads this before it ends the charge: a FireOnRelease weapon fires only if it is
    /// true.
    /// </summary>
    public bool WillDoActionWhenStopCharging => ChargeComponent.WillDoActionWhenStopCharging;

    public float MoveSpeedRateWhileCharging => ChargeComponent.MoveSpeedRateWhileCharging;

    public MovementRestriction MovementRestrictionWhileCharging => ChargeComponent.MovementRestrictionWhileCharging;
}
