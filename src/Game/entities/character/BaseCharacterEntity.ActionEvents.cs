/*
 * Lets outside code follow an attack or a skill by raising one event for each of its stages. Each
 * method passes its arguments on unchanged and does nothing more here, so an override that leaves
 * out the base call silences its event.
 */
namespace Torvane;

public abstract partial class BaseCharacterEntity
{
    public event AttackRoutineDelegate? onAttackRoutine;
    public event UseSkillRoutineDelegate? onUseSkillRoutine;
    public event LaunchDamageEntityDelegate? onLaunchDamageEntity;

    /// <summary>
    /// Subscribers run inside this call and share the caller's damageAmounts dictionary: what one
    /// of them changes in it, the next one and the caller see too.
    /// </summary>
    public virtual void OnAttackRoutine(
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        DamageInfo damageInfo,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        AimPosition aimPosition
    ) => onAttackRoutine?.Invoke(isLeftHand, weapon, simulateSeed, triggerIndex, damageInfo, damageAmounts, aimPosition);

    public virtual void OnUseSkillRoutine(
        BaseSkill skill,
        int level,
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        uint targetObjectId,
        AimPosition aimPosition
    ) => onUseSkillRoutine?.Invoke(skill, level, isLeftHand, weapon, simulateSeed, triggerIndex, damageAmounts, targetObjectId, aimPosition);

    /// <summary>
    /// Unlike in the skill event, skill may be null here, so a subscriber must test it before use.
    /// </summary>
    public virtual void OnLaunchDamageEntity(
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        AimPosition aimPosition
    ) =>
        onLaunchDamageEntity?.Invoke(
            isLeftHand, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, skill, skillLevel, aimPosition);
}
