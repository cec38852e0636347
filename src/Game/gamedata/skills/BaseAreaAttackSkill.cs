/*
 * Holds the settings of a damaging area skill and exposes them through BaseSkill's overrides. The
 * template is passed to BaseAreaSkill, which registers it for networking. CountHits divides the
 * stay by the interval and drops the fraction: 5 seconds at one effect every 2 gives 2 hits.
 */
namespace Torvane;

/// <summary>An area that hurts what stands in it.</summary>
public abstract partial class BaseAreaAttackSkill : BaseAreaSkill
{
    public AreaDamageEntity? areaDamageEntity;
    public AttackType skillAttackType;
    /// <summary>
    /// Read under AttackType.Normal; a skill based on the weapon doesn't use it.
    /// </summary>
    public DamageIncremental damageAmount;
    public DamageEffectivenessAttribute[] effectivenessAttributes = [];
    public DamageInflictionIncremental[] weaponDamageInflictions = [];
    public DamageIncremental[] additionalDamageAmounts = [];
    public bool increaseDamageAmountsWithBuffs;
    public bool isDebuff;
    public Buff debuff;
    public HarvestType harvestType;
    public IncrementalMinMaxFloat harvestDamageAmount;

    /// <summary>Takes its user along.</summary>
    public bool isWarpToAimPosition;

    public enum AttackType : byte
    {
        Normal = 0,
        BasedOnWeapon = 1,
    }

    /// <summary>
    /// If this is unset, preparation registers nothing and a use spawns no area.
    /// </summary>
    protected override EffectPoolDescriptor? Area => areaDamageEntity;

    public override bool IsAttack => true;

    /// <summary>Of somebody who stays in it.</summary>
    public int CountHits(int level) => (int)(areaDuration.GetAmount(level) / applyDuration.GetAmount(level));

    public override bool IsForSeveral => true;

    public override bool IsDebuff => isDebuff;

    /// <summary>
    /// The configured debuff takes effect through this property just when isDebuff is set;
    /// otherwise callers get the empty buff.
    /// </summary>
    public override Buff Debuff => isDebuff ? debuff : Buff.Empty;

    public override HarvestType HarvestType => harvestType;

    public override IncrementalMinMaxFloat HarvestDamageAmount => harvestDamageAmount;
}
