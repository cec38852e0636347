/*
 * Signatures for handlers that follow attacks, skill uses and the launching of damage entities.
 */
namespace Torvane;

public delegate void AttackRoutineDelegate(
    bool isLeftHand,
    CharacterItem weapon,
    int simulateSeed,
    byte triggerIndex,
    DamageInfo damageInfo,
    Dictionary<DamageElement, MinMaxFloat> damageAmounts,
    AimPosition aimPosition
);

/// <summary>
/// Unlike an attack, it carries skill, level and target object id, but no DamageInfo.
/// </summary>
public delegate void UseSkillRoutineDelegate(
    BaseSkill skill,
    int level,
    bool isLeftHand,
    CharacterItem weapon,
    int simulateSeed,
    byte triggerIndex,
    Dictionary<DamageElement, MinMaxFloat> damageAmounts,
    uint targetObjectId,
    AimPosition aimPosition
);

/// <summary>
/// Serves attacks and skills alike, so skill may be null; spreadIndex comes on top of triggerIndex.
/// </summary>
public delegate void LaunchDamageEntityDelegate(
    bool isLeftHand,
    CharacterItem weapon,
    int simulateSeed,
    byte triggerIndex,
    byte spreadIndex,
    Dictionary<DamageElement, MinMaxFloat> damageAmounts,
    BaseSkill? skill,
    int skillLevel,
    AimPosition aimPosition
);
