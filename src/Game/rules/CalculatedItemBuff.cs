namespace Torvane;

/// <summary>
/// What one equipment item gives at its level, with what it rolled; or what an enhancer or a part of a set gives.
/// </summary>
public partial class CalculatedItemBuff : ICalculatedIncreases
{
    private IEquipmentItem? _item;
    private int _level;
    private int _randomSeed;
    private CharacterStats _cacheIncreaseStats;
    private CharacterStats _cacheIncreaseStatsRate;
    private readonly Dictionary<Attribute, float> _cacheIncreaseAttributes = [];
    private readonly Dictionary<Attribute, float> _cacheIncreaseAttributesRate = [];
    private readonly Dictionary<DamageElement, float> _cacheIncreaseResistances = [];
    private readonly Dictionary<DamageElement, float> _cacheIncreaseArmors = [];
    private readonly Dictionary<DamageElement, float> _cacheIncreaseArmorsRate = [];
    private readonly Dictionary<DamageElement, MinMaxFloat> _cacheIncreaseDamages = [];
    private readonly Dictionary<DamageElement, MinMaxFloat> _cacheIncreaseDamagesRate = [];
    private readonly Dictionary<BaseSkill, int> _cacheIncreaseSkills = [];

    public CalculatedItemBuff() { }

    public CalculatedItemBuff(IEquipmentItem? item, int level, int randomSeed, byte version) =>
        Build(item, level, randomSeed, version);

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

    public void Build(IEquipmentItem? item, int level, int randomSeed, byte version)
    {
        _item = item;
        _level = level;
        _randomSeed = randomSeed;
        _cacheIncreaseStats = CharacterStats.Empty;
        _cacheIncreaseStatsRate = CharacterStats.Empty;
        _cacheIncreaseAttributes.Clear();
        _cacheIncreaseAttributesRate.Clear();
        _cacheIncreaseResistances.Clear();
        _cacheIncreaseArmors.Clear();
        _cacheIncreaseArmorsRate.Clear();
        _cacheIncreaseDamages.Clear();
        _cacheIncreaseDamagesRate.Clear();
        _cacheIncreaseSkills.Clear();
        if (!item.Exists() || !item.IsEquipment())
            return;
        _cacheIncreaseStats = item.GetIncreaseStats(level, randomSeed, version, true);
        _cacheIncreaseStatsRate = item.GetIncreaseStatsRate(level, randomSeed, version, true);
        item.GetIncreaseAttributes(level, randomSeed, version, _cacheIncreaseAttributes, true);
        item.GetIncreaseAttributesRate(level, randomSeed, version, _cacheIncreaseAttributesRate, true);
        item.GetIncreaseResistances(level, randomSeed, version, _cacheIncreaseResistances, true);
        item.GetIncreaseArmors(level, randomSeed, version, _cacheIncreaseArmors, true);
        item.GetIncreaseArmorsRate(level, randomSeed, version, _cacheIncreaseArmorsRate, true);
        item.GetIncreaseDamages(level, randomSeed, version, _cacheIncreaseDamages, true);
        item.GetIncreaseDamagesRate(level, randomSeed, version, _cacheIncreaseDamagesRate, true);
        item.GetIncreaseSkills(level, randomSeed, version, _cacheIncreaseSkills, true);
        GameExtensionInstance.onBuildCalculatedItemBuff?.Invoke(this);
    }

    public IEquipmentItem? GetItem() => _item;

    public int GetLevel() => _level;

    public int GetRandomSeed() => _randomSeed;

    public CharacterStats GetIncreaseStats() => _cacheIncreaseStats;

    public CharacterStats GetIncreaseStatsRate() => _cacheIncreaseStatsRate;

    public Dictionary<Attribute, float> GetIncreaseAttributes() => _cacheIncreaseAttributes;

    public Dictionary<Attribute, float> GetIncreaseAttributesRate() => _cacheIncreaseAttributesRate;

    public Dictionary<DamageElement, float> GetIncreaseResistances() => _cacheIncreaseResistances;

    public Dictionary<DamageElement, float> GetIncreaseArmors() => _cacheIncreaseArmors;

    public Dictionary<DamageElement, float> GetIncreaseArmorsRate() => _cacheIncreaseArmorsRate;

    public Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages() => _cacheIncreaseDamages;

    public Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamagesRate() => _cacheIncreaseDamagesRate;

    public Dictionary<BaseSkill, int> GetIncreaseSkills() => _cacheIncreaseSkills;
}
