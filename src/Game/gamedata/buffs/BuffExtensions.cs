/*
 * Reads a buff's values at a level, so that callers need not know how each one grows. Single
 * numbers come from GetAmount and stats from GetCharacterStats; the lists go through the Combine
 * helpers of GameDataHelpers with a fixed factor of 1. Nothing is kept between calls and nothing
 * here writes to the buff, which comes by reference because the struct is large.
 */
namespace Torvane;

/// <summary>A buff's values at a level. A dictionary that is given is added to and returned.</summary>
public static partial class BuffExtensions
{
    public static float GetDuration(this in Buff buff, int level) => buff.duration.GetAmount(level);

    public static int GetRecoveryHp(this in Buff buff, int level) => buff.recoveryHp.GetAmount(level);

    public static int GetRecoveryMp(this in Buff buff, int level) => buff.recoveryMp.GetAmount(level);

    public static int GetRecoveryStamina(this in Buff buff, int level) => buff.recoveryStamina.GetAmount(level);

    public static int GetRecoveryFood(this in Buff buff, int level) => buff.recoveryFood.GetAmount(level);

    public static int GetRecoveryWater(this in Buff buff, int level) => buff.recoveryWater.GetAmount(level);

    public static int GetIncreaseShieldPointByAttack(this in Buff buff, int level) => buff.increaseShieldPointByAttack.GetAmount(level);

    /// <summary>
    /// No limit is put on the five removal chances here; keeping them in the range they are rolled
    /// against is left to the caller.
    /// </summary>
    public static float GetRemoveBuffWhenAttackChance(this in Buff buff, int level) => buff.removeBuffWhenAttackChance.GetAmount(level);

    public static float GetRemoveBuffWhenAttackedChance(this in Buff buff, int level) => buff.removeBuffWhenAttackedChance.GetAmount(level);

    public static float GetRemoveBuffWhenUseSkillChance(this in Buff buff, int level) => buff.removeBuffWhenUseSkillChance.GetAmount(level);

    public static float GetRemoveBuffWhenUseItemChance(this in Buff buff, int level) => buff.removeBuffWhenUseItemChance.GetAmount(level);

    public static float GetRemoveBuffWhenPickupItemChance(this in Buff buff, int level) => buff.removeBuffWhenPickupItemChance.GetAmount(level);

    /// <summary>
    /// No minimum is enforced here, so a caller can't count on at least 1.
    /// </summary>
    public static int GetMaxStack(this in Buff buff, int level) => buff.maxStack.GetAmount(level);

    public static CharacterStats GetIncreaseStats(this in Buff buff, int level) => buff.increaseStats.GetCharacterStats(level);

    /// <summary>
    /// Has the same type as the plain stats, so the caller must keep the two apart: 0.1 is a tenth
    /// of a point there and a rate here.
    /// </summary>
    public static CharacterStats GetIncreaseStatsRate(this in Buff buff, int level) => buff.increaseStatsRate.GetCharacterStats(level);

    /// <summary>
    /// To sum several buffs, pass the dictionary returned for one as the result of the next.
    /// Without one, only this buff's share comes back.
    /// </summary>
    public static Dictionary<Attribute, float> GetIncreaseAttributes(this in Buff buff, int level, Dictionary<Attribute, float>? result = null) =>
        GameDataHelpers.CombineAttributes(buff.increaseAttributes, result, level, 1);

    /// <summary>
    /// Needs a dictionary of its own: added to that of the plain amounts, rates would be summed
    /// with points, and the compiler can't notice since the types are equal.
    /// </summary>
    public static Dictionary<Attribute, float> GetIncreaseAttributesRate(this in Buff buff, int level, Dictionary<Attribute, float>? result = null) =>
        GameDataHelpers.CombineAttributes(buff.increaseAttributesRate, result, level, 1);

    public static Dictionary<DamageElement, float> GetIncreaseResistances(this in Buff buff, int level, Dictionary<DamageElement, float>? result = null) =>
        GameDataHelpers.CombineResistances(buff.increaseResistances, result, level, 1);

    public static Dictionary<DamageElement, float> GetIncreaseArmors(this in Buff buff, int level, Dictionary<DamageElement, float>? result = null) =>
        GameDataHelpers.CombineArmors(buff.increaseArmors, result, level, 1);

    public static Dictionary<DamageElement, float> GetIncreaseArmorsRate(this in Buff buff, int level, Dictionary<DamageElement, float>? result = null) =>
        GameDataHelpers.CombineArmors(buff.increaseArmorsRate, result, level, 1);

    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages(
        this in Buff buff, int level, Dictionary<DamageElement, MinMaxFloat>? result = null) =>
        GameDataHelpers.CombineDamages(buff.increaseDamages, result, level, 1);

    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamagesRate(
        this in Buff buff, int level, Dictionary<DamageElement, MinMaxFloat>? result = null) =>
        GameDataHelpers.CombineDamages(buff.increaseDamagesRate, result, level, 1);

    /// <summary>
    /// Shares its type with GetIncreaseDamages but not its meaning: this is harm done with time,
    /// not a bonus to damage.
    /// </summary>
    public static Dictionary<DamageElement, MinMaxFloat> GetDamageOverTimes(
        this in Buff buff, int level, Dictionary<DamageElement, MinMaxFloat>? result = null) =>
        GameDataHelpers.CombineDamages(buff.damageOverTimes, result, level, 1);

    public static Dictionary<DamageElement, MinMaxFloat> GetDamageHpRateOverTimes(
        this in Buff buff, int level, Dictionary<DamageElement, MinMaxFloat>? result = null) =>
        GameDataHelpers.CombineDamages(buff.damageHpRateOverTimes, result, level, 1);
}
