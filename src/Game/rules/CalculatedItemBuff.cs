/*
 * Works out what equipment gives, by one of two paths. Build asks an item for its increases at a
 * level, passing on the random seed and version, and then runs the onBuildCalculatedItemBuff
 * hooks. The constructor for an EquipmentBonus copies a ready bonus into the same tables without
 * an item or hooks. Either way the results are read through the getters of CalculatedIncreases,
 * plus the skills table kept here.
 */
namespace Torvane;

/// <summary>
/// What one equipment item gives at its level, with what it rolled; or what an enhancer or a part of a set gives.
/// </summary>
public partial class CalculatedItemBuff : CalculatedIncreases
{
    /// <summary>
    /// Null when the object was made from an EquipmentBonus, was never built, or was built with a
    /// null item.
    /// </summary>
    private IEquipmentItem? _item;
    private int _level;
    private int _randomSeed;
    private readonly Dictionary<BaseSkill, int> _cacheIncreaseSkills = [];

    public CalculatedItemBuff() { }

    public CalculatedItemBuff(IEquipmentItem? item, int level, int randomSeed, byte version, bool withRandomBonus = true) =>
        Build(item, level, randomSeed, version, withRandomBonus);

    /// <summary>
    /// Doesn't go through Build, so level and seed stay 0 and the hooks don't run. Nothing has to
    /// be cleared, because the tables of a new object are empty.
    /// </summary>
    public CalculatedItemBuff(in EquipmentBonus bonus)
    {
        _cacheIncreaseStats = bonus.stats;
        _cacheIncreaseStatsRate = bonus.statsRate;
        GameDataHelpers.CombineAttributes(bonus.attributes, _cacheIncreaseAttributes, 1);
        GameDataHelpers.CombineAttributes(bonus.attributesRate, _cacheIncreaseAttributesRate, 1);
        GameDataHelpers.CombineResistances(bonus.resistances, _cacheIncreaseResistances, 1);
        GameDataHelpers.CombineArmors(bonus.armors, _cacheIncreaseArmors, 1);
        GameDataHelpers.CombineArmors(bonus.armorsRate, _cacheIncreaseArmorsRate, 1);
        GameDataHelpers.CombineDamages(bonus.damages, _cacheIncreaseDamages, 1);
        GameDataHelpers.CombineDamages(bonus.damagesRate, _cacheIncreaseDamagesRate, 1);
        GameDataHelpers.CombineSkills(bonus.skills, _cacheIncreaseSkills, 1);
    }

    /// <summary>
    /// Can be called again to reuse the object; the inputs are stored even when the item turns out
    /// to give nothing.
    /// </summary>
    public void Build(IEquipmentItem? item, int level, int randomSeed, byte version, bool withRandomBonus = true)
    {
        _item = item;
        _level = level;
        _randomSeed = randomSeed;
        ClearIncreases();
        _cacheIncreaseSkills.Clear();
        // This test comes after the clearing, so a missing item or one that isn't equipment leaves
        // empty results and not those of the previous item. The hooks are skipped as well.
        if (!item.Exists() || !item.IsEquipment())
            return;
        _cacheIncreaseStats = item.GetIncreaseStats(level, randomSeed, version, withRandomBonus);
        _cacheIncreaseStatsRate = item.GetIncreaseStatsRate(level, randomSeed, version, withRandomBonus);
        item.GetIncreaseAttributes(level, randomSeed, version, _cacheIncreaseAttributes, withRandomBonus);
        item.GetIncreaseAttributesRate(level, randomSeed, version, _cacheIncreaseAttributesRate, withRandomBonus);
        item.GetIncreaseResistances(level, randomSeed, version, _cacheIncreaseResistances, withRandomBonus);
        item.GetIncreaseArmors(level, randomSeed, version, _cacheIncreaseArmors, withRandomBonus);
        item.GetIncreaseArmorsRate(level, randomSeed, version, _cacheIncreaseArmorsRate, withRandomBonus);
        item.GetIncreaseDamages(level, randomSeed, version, _cacheIncreaseDamages, withRandomBonus);
        item.GetIncreaseDamagesRate(level, randomSeed, version, _cacheIncreaseDamagesRate, withRandomBonus);
        item.GetIncreaseSkills(level, randomSeed, version, _cacheIncreaseSkills, withRandomBonus);
        GameExtensionInstance.onBuildCalculatedItemBuff?.Invoke(this);
    }

    public IEquipmentItem? GetItem() => _item;

    public int GetLevel() => _level;

    public int GetRandomSeed() => _randomSeed;

    /// <summary>
    /// Narrows the nullable result of the base class: here the table exists even if the item
    /// teaches no skill.
    /// </summary>
    public override Dictionary<BaseSkill, int> GetIncreaseSkills() => _cacheIncreaseSkills;
}
