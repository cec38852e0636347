namespace Torvane;

/// <summary>
/// Collects the increases of every source of bonuses. Only what the totals in hand need is collected; the rest has no
/// receiver, and the source doesn't work it out.
/// </summary>
internal sealed class StatIncreases
{
    public CharacterStats stats;
    public CharacterStats statsRate;
    public readonly Dictionary<Attribute, float> attributes = [];
    public readonly Dictionary<Attribute, float> attributesRate = [];
    public readonly Dictionary<DamageElement, float> resistances = [];
    public readonly Dictionary<DamageElement, float> armors = [];
    public readonly Dictionary<DamageElement, float> armorsRate = [];
    public readonly Dictionary<DamageElement, MinMaxFloat> damages = [];
    public readonly Dictionary<DamageElement, MinMaxFloat> damagesRate = [];
    public readonly Dictionary<BaseSkill, int> skills = [];

    public readonly Action<CharacterStats>? onStats;
    public readonly Action<CharacterStats>? onStatsRate;
    public readonly Action<Dictionary<Attribute, float>>? onAttributes;
    public readonly Action<Dictionary<Attribute, float>>? onAttributesRate;
    public readonly Action<Dictionary<DamageElement, float>>? onResistances;
    public readonly Action<Dictionary<DamageElement, float>>? onArmors;
    public readonly Action<Dictionary<DamageElement, float>>? onArmorsRate;
    public readonly Action<Dictionary<DamageElement, MinMaxFloat>>? onDamages;
    public readonly Action<Dictionary<DamageElement, MinMaxFloat>>? onDamagesRate;
    public readonly Action<Dictionary<BaseSkill, int>>? onSkills;

    public StatIncreases(bool needsStats, bool needsAttributes, bool needsResistances, bool needsArmors, bool needsDamages, bool needsSkills)
    {
        if (needsStats)
        {
            onStats = increase => stats += increase;
            onStatsRate = increase => statsRate += increase;
        }
        if (needsAttributes)
        {
            onAttributes = increase => GameDataHelpers.CombineAttributes(attributes, increase);
            onAttributesRate = increase => GameDataHelpers.CombineAttributes(attributesRate, increase);
        }
        if (needsResistances)
            onResistances = increase => GameDataHelpers.CombineResistances(resistances, increase);
        if (needsArmors)
        {
            onArmors = increase => GameDataHelpers.CombineArmors(armors, increase);
            onArmorsRate = increase => GameDataHelpers.CombineArmors(armorsRate, increase);
        }
        if (needsDamages)
        {
            onDamages = increase => GameDataHelpers.CombineDamages(damages, increase);
            onDamagesRate = increase => GameDataHelpers.CombineDamages(damagesRate, increase);
        }
        if (needsSkills)
            onSkills = increase => GameDataHelpers.CombineSkills(skills, increase);
    }

    public void Collect(CharacterItem source) =>
        source.GetBuffs(onStats, onStatsRate, onAttributes, onAttributesRate, onResistances, onArmors, onArmorsRate, onDamages, onDamagesRate, onSkills);

    public void Collect(CharacterBuff source) =>
        source.GetBuffs(onStats, onStatsRate, onAttributes, onAttributesRate, onResistances, onArmors, onArmorsRate, onDamages, onDamagesRate);

    public void Collect(CharacterSummon source) =>
        source.GetBuffs(onStats, onStatsRate, onAttributes, onAttributesRate, onResistances, onArmors, onArmorsRate, onDamages, onDamagesRate);

    public void Collect(IVehicleEntity? source) =>
        source.GetBuffs(onStats, onStatsRate, onAttributes, onAttributesRate, onResistances, onArmors, onArmorsRate, onDamages, onDamagesRate);

    public void Collect(PlayerTitle source) =>
        source.GetBuffs(onStats, onStatsRate, onAttributes, onAttributesRate, onResistances, onArmors, onArmorsRate, onDamages, onDamagesRate);

    public void Collect(Faction source) =>
        source.GetBuffs(onStats, onStatsRate, onAttributes, onAttributesRate, onResistances, onArmors, onArmorsRate, onDamages, onDamagesRate);

    public void Collect(EquipmentSet source, int setAmount) =>
        source.GetBuffs(setAmount, onStats, onStatsRate, onAttributes, onAttributesRate, onResistances, onArmors, onArmorsRate, onDamages, onDamagesRate, onSkills);

    public void Collect(BaseSkill source, int level) =>
        source.GetBuffs(level, onStats, onStatsRate, onAttributes, onAttributesRate, onResistances, onArmors, onArmorsRate, onDamages, onDamagesRate);
}
