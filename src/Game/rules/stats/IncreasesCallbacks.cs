/*
 * Splits the increases of one source into separate callbacks, one for each kind. The owner sets
 * the fields it needs and passes the object as receiver to the GetBuffs methods, which call Add
 * for each set of increases. Nothing is summed or kept here, so a handler may run many times and
 * has to add up for itself.
 */
namespace Torvane;

/// <summary>Hands on each kind of increase that somebody wants to know, in this order.</summary>
public sealed class IncreasesCallbacks : IIncreasesReceiver
{
    public Action<CharacterStats>? onIncreasingStats;
    public Action<CharacterStats>? onIncreasingStatsRate;
    /// <summary>
    /// Dictionaries arrive just as the source returned them; a handler should only read them.
    /// </summary>
    public Action<Dictionary<Attribute, float>>? onIncreasingAttributes;
    public Action<Dictionary<Attribute, float>>? onIncreasingAttributesRate;
    public Action<Dictionary<DamageElement, float>>? onIncreasingResistances;
    public Action<Dictionary<DamageElement, float>>? onIncreasingArmors;
    public Action<Dictionary<DamageElement, float>>? onIncreasingArmorsRate;
    public Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamages;
    public Action<Dictionary<DamageElement, MinMaxFloat>>? onIncreasingDamagesRate;
    public Action<Dictionary<BaseSkill, int>>? onIncreasingSkill;

    public void Add(CalculatedIncreases source)
    {
        // When a callback is null, the ?. also skips its argument, so increases nobody asked for
        // are not fetched.
        onIncreasingStats?.Invoke(source.GetIncreaseStats());
        onIncreasingStatsRate?.Invoke(source.GetIncreaseStatsRate());
        onIncreasingAttributes?.Invoke(source.GetIncreaseAttributes());
        onIncreasingAttributesRate?.Invoke(source.GetIncreaseAttributesRate());
        onIncreasingResistances?.Invoke(source.GetIncreaseResistances());
        onIncreasingArmors?.Invoke(source.GetIncreaseArmors());
        onIncreasingArmorsRate?.Invoke(source.GetIncreaseArmorsRate());
        onIncreasingDamages?.Invoke(source.GetIncreaseDamages());
        onIncreasingDamagesRate?.Invoke(source.GetIncreaseDamagesRate());
        // Skills may be null, unlike the other kinds, so they are tested first and handlers never
        // receive null.
        if (source.GetIncreaseSkills() is { } skills)
            onIncreasingSkill?.Invoke(skills);
    }
}
