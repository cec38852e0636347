/*
 * Holds the data of a configurable skill and derives from it the answers that other code asks a
 * BaseSkill for. Two choices steer most of it: skillAttackType says where the damage comes from,
 * and skillBuffType who gets the buff. Data that doesn't fit these choices has no effect through
 * the properties: a debuff on a skill that doesn't attack, for instance, is hidden behind
 * Buff.Empty.
 */
namespace Torvane;

/// <summary>A skill whose data says what it does: hurt, help, summon, mount, craft, or just be known.</summary>
public partial class Skill : BaseSkill
{
    public SkillType skillType;

    // Attack
    public SkillAttackType skillAttackType;
    /// <summary>
    /// Delivers the hit of a Normal attack. BasedOnWeapon takes the weapon's damage info instead.
    /// </summary>
    public DamageInfo damageInfo;
    public DamageIncremental damageAmount;
    public DamageEffectivenessAttribute[] effectivenessAttributes = [];
    public DamageInflictionIncremental[] weaponDamageInflictions = [];
    public DamageIncremental[] additionalDamageAmounts = [];
    public bool increaseDamageAmountsWithBuffs;
    public bool isDebuff;
    public Buff debuff;
    public HarvestType harvestType;
    public IncrementalMinMaxFloat harvestDamageAmount;

    // Help
    public SkillBuffType skillBuffType;

    /// <summary>How far a buff reaches, and from how far a skill without damage can be cast.</summary>
    public IncrementalFloat buffDistance;

    /// <summary>
    /// Lets BuffToTarget fall on the user, and lets CanUse pass over the base class's complaint
    /// about a missing target. BuffToAlly turns to the user even if this is off.
    /// </summary>
    public bool buffToUserIfNoTarget = true;
    public Buff buff;
    public SkillSummon summon;
    public SkillMount mount;
    public ItemCraft itemCraft = new();

    public enum SkillAttackType
    {
        None = 0,
        Normal = 1,
        BasedOnWeapon = 2,
    }

    public enum SkillBuffType
    {
        None = 0,
        BuffToUser = 1,
        BuffToNearbyAllies = 2,
        BuffToNearbyCharacters = 3,
        BuffToTarget = 4,
        Toggle = 5,
        BuffToAlly = 6,
        BuffToEnemy = 7,
    }

    public override SkillType SkillType => skillType;

    public override bool IsAttack => skillAttackType != SkillAttackType.None;

    /// <summary>
    /// An attack based on the weapon doesn't count here, whatever the weapon's own damage info
    /// would hit.
    /// </summary>
    public override bool IsForSeveral => skillAttackType == SkillAttackType.Normal && !damageInfo.hitOnlySelectedTarget;

    public override bool IsForEnemies => IsAttack || skillBuffType == SkillBuffType.BuffToEnemy;

    public bool HealsAllies => skillBuffType == SkillBuffType.BuffToAlly && buff.IsHealing;

    /// <summary>
    /// A passive skill counts as a buff even with the buff type None; otherwise Buff would hide its
    /// data.
    /// </summary>
    public override bool IsBuff => skillType == SkillType.Passive || skillBuffType != SkillBuffType.None;

    public override bool IsDebuff => IsAttack && isDebuff;

    /// <summary>
    /// Status effects reach the target as soon as the skill is applied, without waiting for the
    /// launched damage to hit.
    /// </summary>
    public override bool TakesAtOnce => IsAttack && applyStatusEffect.Length > 0;

    /// <summary>
    /// Only the buff type matters here: an attack alone doesn't make a target compulsory.
    /// </summary>
    public override bool RequiredTarget => skillBuffType is SkillBuffType.BuffToTarget or SkillBuffType.BuffToAlly or SkillBuffType.BuffToEnemy;

    public override HarvestType HarvestType => harvestType;

    public override IncrementalMinMaxFloat HarvestDamageAmount => harvestDamageAmount;

    public override Buff Buff => IsBuff ? buff : Buff.Empty;

    public override Buff Debuff => IsDebuff ? debuff : Buff.Empty;

    public override SkillSummon Summon => summon;

    public override SkillMount Mount => mount;

    public override ItemCraft ItemCraft => itemCraft;
}
