/*
 * Holds the increases that buffs and equipment have in common, with one getter for each.
 * CalculatedBuff and CalculatedItemBuff fill the protected fields, and readers can treat both
 * through this base class. Before refilling, a subclass calls ClearIncreases, then clears the
 * tables that it adds itself.
 */
namespace Torvane;

/// <summary>What a buff or a piece of equipment adds to a character, worked out. Readers don't change the tables.</summary>
public abstract class CalculatedIncreases
{
    private protected CharacterStats _cacheIncreaseStats;
    private protected CharacterStats _cacheIncreaseStatsRate;
    /// <summary>
    /// The dictionaries are created once per instance and readonly, so a rebuild changes their
    /// contents and never the reference.
    /// </summary>
    private protected readonly Dictionary<Attribute, float> _cacheIncreaseAttributes = [];
    private protected readonly Dictionary<Attribute, float> _cacheIncreaseAttributesRate = [];
    private protected readonly Dictionary<DamageElement, float> _cacheIncreaseResistances = [];
    private protected readonly Dictionary<DamageElement, float> _cacheIncreaseArmors = [];
    private protected readonly Dictionary<DamageElement, float> _cacheIncreaseArmorsRate = [];
    private protected readonly Dictionary<DamageElement, MinMaxFloat> _cacheIncreaseDamages = [];
    private protected readonly Dictionary<DamageElement, MinMaxFloat> _cacheIncreaseDamagesRate = [];

    /// <summary>
    /// The stats come back as a struct copy, so changing the result doesn't affect this object. The
    /// dictionary getters below return the live tables instead.
    /// </summary>
    public CharacterStats GetIncreaseStats() => _cacheIncreaseStats;

    public CharacterStats GetIncreaseStatsRate() => _cacheIncreaseStatsRate;

    public Dictionary<Attribute, float> GetIncreaseAttributes() => _cacheIncreaseAttributes;

    public Dictionary<Attribute, float> GetIncreaseAttributesRate() => _cacheIncreaseAttributesRate;

    public Dictionary<DamageElement, float> GetIncreaseResistances() => _cacheIncreaseResistances;

    public Dictionary<DamageElement, float> GetIncreaseArmors() => _cacheIncreaseArmors;

    public Dictionary<DamageElement, float> GetIncreaseArmorsRate() => _cacheIncreaseArmorsRate;

    public Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages() => _cacheIncreaseDamages;

    public Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamagesRate() => _cacheIncreaseDamagesRate;

    /// <summary>Only equipment teaches skills.</summary>
    public virtual Dictionary<BaseSkill, int>? GetIncreaseSkills() => null;

    /// <summary>
    /// Resets both stats and empties the tables in place. A new table added to this class must be
    /// cleared here too, or its entries would survive from one build to the next.
    /// </summary>
    private protected void ClearIncreases()
    {
        _cacheIncreaseStats = CharacterStats.Empty;
        _cacheIncreaseStatsRate = CharacterStats.Empty;
        _cacheIncreaseAttributes.Clear();
        _cacheIncreaseAttributesRate.Clear();
        _cacheIncreaseResistances.Clear();
        _cacheIncreaseArmors.Clear();
        _cacheIncreaseArmorsRate.Clear();
        _cacheIncreaseDamages.Clear();
        _cacheIncreaseDamagesRate.Clear();
    }
}
