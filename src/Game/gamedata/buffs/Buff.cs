namespace Torvane;

/// <summary>
/// What a skill, a potion, a status effect or a title does to its bearer for a while. Copied whole; most values grow with
/// the level of the source.
/// </summary>
public partial struct Buff
{
    public static readonly Buff Empty;

    public string? tag;

    /// <summary>While this buff lasts, none with one of these tags takes hold.</summary>
    public string[]? restrictTags;

    public bool enableApplyChance;
    public IncrementalFloat applyChance;
    public bool IsHealing;
    public bool IsControl;

    // What it adds
    public CharacterStatsIncremental increaseStats;
    public CharacterStatsIncremental increaseStatsRate;
    public AttributeIncremental[]? increaseAttributes;
    public AttributeIncremental[]? increaseAttributesRate;
    public ResistanceIncremental[]? increaseResistances;
    public ArmorIncremental[]? increaseArmors;
    public ArmorIncremental[]? increaseArmorsRate;
    public DamageIncremental[]? increaseDamages;
    public DamageIncremental[]? increaseDamagesRate;

    // What it does with time. Without a duration it does it once, at once.
    public IncrementalFloat duration;

    /// <summary>Seconds between two ticks; 0 stands for 1.</summary>
    public float updateDuration;

    public IncrementalInt recoveryHp;
    public IncrementalInt recoveryMp;
    public IncrementalInt recoveryStamina;
    public IncrementalInt recoveryFood;
    public IncrementalInt recoveryWater;
    public IncrementalInt increaseShieldPointByAttack;
    public DamageIncremental[]? damageOverTimes;
    public DamageIncremental[]? damageHpRateOverTimes;

    // What it forbids. A preset takes the place of the single bans.
    public AilmentPresets ailment;
    public bool disallowMove;
    public bool disallowSprint;
    public bool disallowWalk;
    public bool disallowJump;
    public bool disallowCrouch;
    public bool disallowCrawl;
    public bool disallowAttack;
    public bool disallowUseSkill;
    public bool disallowUseItem;
    public bool freezeAnimation;

    // What may end it early
    public IncrementalFloat removeBuffWhenAttackChance;
    public IncrementalFloat removeBuffWhenAttackedChance;
    public IncrementalFloat removeBuffWhenUseSkillChance;
    public IncrementalFloat removeBuffWhenUseItemChance;
    public IncrementalFloat removeBuffWhenPickupItemChance;

    public bool isHide;
    public bool muteFootstepSound;
    public StatusEffectApplying[]? selfStatusEffectsWhenAttacking;
    public StatusEffectApplying[]? enemyStatusEffectsWhenAttacking;
    public StatusEffectApplying[]? selfStatusEffectsWhenAttacked;
    public StatusEffectApplying[]? enemyStatusEffectsWhenAttacked;
    public bool doNotRemoveOnDead;

    /// <summary>Applied again, it lasts longer instead of being there twice.</summary>
    public bool isExtendDuration;

    public IncrementalInt maxStack;
    public GameEffect[]? effects;

    public readonly void PrepareRelatesData()
    {
        GameInstance.AddAttributes(increaseAttributes);
        GameInstance.AddAttributes(increaseAttributesRate);
        GameInstance.AddDamageElements(increaseResistances);
        GameInstance.AddDamageElements(increaseArmors);
        GameInstance.AddDamageElements(increaseDamages);
        GameInstance.AddStatusEffects(selfStatusEffectsWhenAttacking);
        GameInstance.AddStatusEffects(enemyStatusEffectsWhenAttacking);
        GameInstance.AddStatusEffects(selfStatusEffectsWhenAttacked);
        GameInstance.AddStatusEffects(enemyStatusEffectsWhenAttacked);
    }
}
