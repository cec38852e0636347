/*
 * Works out the attack side of a skill: its damage amounts, its inflictions and the DamageInfo
 * that delivers the hit. The attack type picks the source: Normal uses the skill's own fields,
 * BasedOnWeapon asks the user's weapon, and None means no attack. Cast distance, field of view and
 * origin all go through TryGetDamageInfo and have a fallback for skills that only help.
 */
namespace Torvane;

public partial class Skill
{
    /// <summary>
    /// Combined on first use and then kept, so later changes to effectivenessAttributes don't show.
    /// </summary>
    private Dictionary<Attribute, float>? cacheEffectivenessAttributes;

    private Dictionary<Attribute, float> EffectivenessAttributes =>
        cacheEffectivenessAttributes ??= GameDataHelpers.CombineDamageEffectivenessAttributes(effectivenessAttributes, null);

    public override bool IsIncreaseAttackDamageAmountsWithBuffs(ICharacterData skillUser, int skillLevel) => increaseDamageAmountsWithBuffs;

    /// <summary>
    /// None ends in the default pair, whose element is null, so callers have to expect a null key.
    /// </summary>
    public override KeyValuePair<DamageElement?, MinMaxFloat> GetBaseAttackDamageAmount(ICharacterData skillUser, int skillLevel, bool isLeftHand) =>
        skillAttackType switch
        {
            SkillAttackType.Normal => GameDataHelpers.GetDamageWithEffectiveness(
                EffectivenessAttributes, skillUser.GetCaches()?.Attributes, damageAmount.ToKeyValuePair(skillLevel, 1)),
            SkillAttackType.BasedOnWeapon => GetWeaponDamage(skillUser, isLeftHand),
            _ => default,
        };

    public override Dictionary<DamageElement, float> GetAttackWeaponDamageInflictions(ICharacterData skillUser, int skillLevel) =>
        IsAttack ? GameDataHelpers.CombineDamageInflictions(weaponDamageInflictions, null, skillLevel) : [];

    public override Dictionary<DamageElement, MinMaxFloat> GetAttackAdditionalDamageAmounts(ICharacterData skillUser, int skillLevel) =>
        IsAttack ? GameDataHelpers.CombineDamages(additionalDamageAmounts, null, skillLevel, 1) : [];

    /// <summary>
    /// The result is filled in even when the answer is false, so go by the return value. The weapon
    /// lookup may switch isLeftHand through the ref, but that changes only this method's copy:
    /// callers keep the hand they passed in.
    /// </summary>
    public override bool TryGetDamageInfo(BaseCharacterEntity skillUser, bool isLeftHand, out DamageInfo result)
    {
        result = skillAttackType == SkillAttackType.BasedOnWeapon ? skillUser.GetWeaponDamageInfo(ref isLeftHand) : damageInfo;
        return skillAttackType != SkillAttackType.None;
    }

    public override float GetCastDistance(BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand) =>
        TryGetDamageInfo(skillUser, isLeftHand, out var info) ? info.GetDistance() : buffDistance.GetAmount(skillLevel);

    /// <summary>
    /// Without an attack there's no direction to keep to, hence the full circle.
    /// </summary>
    public override float GetCastFov(BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand) =>
        TryGetDamageInfo(skillUser, isLeftHand, out var info) ? info.GetFov() : 360;

    public override Transform? GetApplyTransform(BaseCharacterEntity skillUser, bool isLeftHand) =>
        TryGetDamageInfo(skillUser, isLeftHand, out var info) ? info.GetDamageTransform(skillUser, isLeftHand) : skillUser.MovementTransform;
}
