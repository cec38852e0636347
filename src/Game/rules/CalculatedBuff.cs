/*
 * Resolves a Buff at one level into stored numbers and tables, so that readers don't repeat the
 * level lookups. Build does the work: it keeps its inputs, empties the tables, fills everything
 * again and then runs the onBuildCalculatedBuff hooks. The getters return what the last Build
 * left. Tables shared with equipment live in CalculatedIncreases, while recovery, damage over
 * time, removal chances and the stack limit are held here.
 */
namespace Torvane;

/// <summary>A buff at one level, as plain numbers and tables.</summary>
public partial class CalculatedBuff : CalculatedIncreases
{
    /// <summary>
    /// This and the level record the inputs of the last Build. They keep their default values while
    /// an instance from the parameterless constructor has not been built.
    /// </summary>
    private Buff _buff;
    private int _level;
    private float _cacheDuration;
    private int _cacheRecoveryHp;
    private int _cacheRecoveryMp;
    private int _cacheRecoveryStamina;
    private int _cacheRecoveryFood;
    private int _cacheRecoveryWater;
    private int _cacheIncreaseShieldPointByAttack;
    private readonly int _cacheShareDamageToSummonRate = 0;
    /// <summary>
    /// The two tables for damage over time belong to this class, so ClearIncreases doesn't reach
    /// them and Build has to clear them itself.
    /// </summary>
    private readonly Dictionary<DamageElement, MinMaxFloat> _cacheDamageOverTimes = [];
    private readonly Dictionary<DamageElement, MinMaxFloat> _cacheDamageHpRateOverTimes = [];
    private float _cacheRemoveBuffWhenAttackChance;
    private float _cacheRemoveBuffWhenAttackedChance;
    private float _cacheRemoveBuffWhenUseSkillChance;
    private float _cacheRemoveBuffWhenUseItemChance;
    private float _cacheRemoveBuffWhenPickupItemChance;
    private int _cacheMaxStack;

    /// <summary>
    /// Leaves zeros and empty tables; call Build before reading results.
    /// </summary>
    public CalculatedBuff() { }

    public CalculatedBuff(Buff buff, int level) => Build(buff, level);

    /// <summary>
    /// May be called again on the same instance, for example when the level changes. The results
    /// then describe only the new buff and level, and dictionaries obtained earlier from the
    /// getters change along with them.
    /// </summary>
    public void Build(Buff buff, int level)
    {
        _buff = buff;
        _level = level;
        // The tables are reused, so they must be emptied before the Combine calls write into them.
        // Otherwise an attribute raised by the previous buff would still be listed after a rebuild
        // with a buff that doesn't raise it.
        ClearIncreases();
        _cacheDamageOverTimes.Clear();
        _cacheDamageHpRateOverTimes.Clear();

        _cacheDuration = buff.duration.GetAmount(level);
        _cacheRecoveryHp = buff.recoveryHp.GetAmount(level);
        _cacheRecoveryMp = buff.recoveryMp.GetAmount(level);
        _cacheRecoveryStamina = buff.recoveryStamina.GetAmount(level);
        _cacheRecoveryFood = buff.recoveryFood.GetAmount(level);
        _cacheRecoveryWater = buff.recoveryWater.GetAmount(level);
        _cacheIncreaseShieldPointByAttack = buff.increaseShieldPointByAttack.GetAmount(level);
        // Stats are structs and are replaced whole here, unlike the tables below, which are filled
        // in place.
        _cacheIncreaseStats = buff.increaseStats.GetCharacterStats(level);
        _cacheIncreaseStatsRate = buff.increaseStatsRate.GetCharacterStats(level);
        GameDataHelpers.CombineAttributes(buff.increaseAttributes, _cacheIncreaseAttributes, level, 1);
        GameDataHelpers.CombineAttributes(buff.increaseAttributesRate, _cacheIncreaseAttributesRate, level, 1);
        GameDataHelpers.CombineResistances(buff.increaseResistances, _cacheIncreaseResistances, level, 1);
        GameDataHelpers.CombineArmors(buff.increaseArmors, _cacheIncreaseArmors, level, 1);
        GameDataHelpers.CombineArmors(buff.increaseArmorsRate, _cacheIncreaseArmorsRate, level, 1);
        GameDataHelpers.CombineDamages(buff.increaseDamages, _cacheIncreaseDamages, level, 1);
        GameDataHelpers.CombineDamages(buff.increaseDamagesRate, _cacheIncreaseDamagesRate, level, 1);
        GameDataHelpers.CombineDamages(buff.damageOverTimes, _cacheDamageOverTimes, level, 1);
        GameDataHelpers.CombineDamages(buff.damageHpRateOverTimes, _cacheDamageHpRateOverTimes, level, 1);
        _cacheRemoveBuffWhenAttackChance = buff.removeBuffWhenAttackChance.GetAmount(level);
        _cacheRemoveBuffWhenAttackedChance = buff.removeBuffWhenAttackedChance.GetAmount(level);
        _cacheRemoveBuffWhenUseSkillChance = buff.removeBuffWhenUseSkillChance.GetAmount(level);
        _cacheRemoveBuffWhenUseItemChance = buff.removeBuffWhenUseItemChance.GetAmount(level);
        _cacheRemoveBuffWhenPickupItemChance = buff.removeBuffWhenPickupItemChance.GetAmount(level);
        _cacheMaxStack = buff.maxStack.GetAmount(level);
        // Must stay last, so that the hooks receive an instance whose numbers and tables are
        // complete. Without a registered hook the call is skipped.
        GameExtensionInstance.onBuildCalculatedBuff?.Invoke(this);
    }

    public Buff GetBuff() => _buff;

    public int GetLevel() => _level;

    public float GetDuration() => _cacheDuration;

    public int GetRecoveryHp() => _cacheRecoveryHp;

    public int GetRecoveryMp() => _cacheRecoveryMp;

    public int GetRecoveryStamina() => _cacheRecoveryStamina;

    public int GetRecoveryFood() => _cacheRecoveryFood;

    public int GetRecoveryWater() => _cacheRecoveryWater;

    public int GetIncreaseShieldPointByAttack() => _cacheIncreaseShieldPointByAttack;

    public int GetShareDamageToSummonRate() => _cacheShareDamageToSummonRate;

    /// <summary>
    /// Hands out the internal dictionary, not a copy. A caller that needs the values beyond the
    /// next Build must copy them.
    /// </summary>
    public Dictionary<DamageElement, MinMaxFloat> GetDamageOverTimes() => _cacheDamageOverTimes;

    public Dictionary<DamageElement, MinMaxFloat> GetDamageHpRateOverTimes() => _cacheDamageHpRateOverTimes;

    public float GetRemoveBuffWhenAttackChance() => _cacheRemoveBuffWhenAttackChance;

    public float GetRemoveBuffWhenAttackedChance() => _cacheRemoveBuffWhenAttackedChance;

    public float GetRemoveBuffWhenUseSkillChance() => _cacheRemoveBuffWhenUseSkillChance;

    public float GetRemoveBuffWhenUseItemChance() => _cacheRemoveBuffWhenUseItemChance;

    public float GetRemoveBuffWhenPickupItemChance() => _cacheRemoveBuffWhenPickupItemChance;

    public int MaxStack() => _cacheMaxStack;
}
