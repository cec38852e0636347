/*
 * Turns amounts of attributes into stats, resistances, armors and damages. The overloads for one
 * attribute do the reckoning, and those for a dictionary add up their results in a new sum. A
 * missing attribute or a null dictionary gives default stats or an empty dictionary, so callers
 * need no check of their own.
 */
namespace Torvane;

/// <summary>What amounts of attributes are worth. The lists that grow with the level take the amount, rounded up, as their level.</summary>
public static class AttributeExtensions
{
    /// <summary>
    /// The amount is not rounded here: 2.5 points give two and a half times the stats of one.
    /// </summary>
    public static CharacterStats GetStats(this Attribute? attribute, float amount) =>
        attribute.Exists() ? attribute.statsIncreaseEachLevel * amount : default;

    public static CharacterStats GetStats(this AttributeAmount source) => source.attribute.GetStats(source.amount);

    /// <summary>
    /// The level is first turned into an amount, which then counts like a fixed one.
    /// </summary>
    public static CharacterStats GetStats(this AttributeIncremental source, int level) => source.attribute.GetStats(source.amount.GetAmount(level));

    public static CharacterStats GetStats(this Dictionary<Attribute, float>? attributes)
    {
        var stats = new CharacterStats();
        if (attributes is not null)
        {
            foreach (var (attribute, amount) in attributes)
                stats += attribute.GetStats(amount);
        }
        return stats;
    }

    public static Dictionary<DamageElement, float> GetIncreaseResistances(this Attribute? attribute, float amount) =>
        attribute.AddResistances([], amount);

    /// <summary>
    /// Amounts are rounded up one attribute at a time: 0.5 of two attributes counts as level 1 of
    /// both lists, not as level 1 shared between them.
    /// </summary>
    public static Dictionary<DamageElement, float> GetIncreaseResistances(this Dictionary<Attribute, float>? attributes)
    {
        var sum = new Dictionary<DamageElement, float>();
        if (attributes is not null)
        {
            foreach (var (attribute, amount) in attributes)
            {
                // Skips attributes that are missing or have no such list, which spares making an
                // empty dictionary for them. The result of the combining is not used, so the call
                // must add into sum itself.
                if (attribute.Exists() && attribute.increaseResistances.Length > 0)
                    GameDataHelpers.CombineResistances(sum, attribute.GetIncreaseResistances(amount));
            }
        }
        return sum;
    }

    /// <summary>
    /// An amount of 2.1 reads the armor list at level 3, though the same amount gives 2.1 times the
    /// stats.
    /// </summary>
    public static Dictionary<DamageElement, float> GetIncreaseArmors(this Attribute? attribute, float amount) =>
        attribute.Exists() ? GameDataHelpers.CombineArmors(attribute.increaseArmors, null, Numbers.CeilToInt(amount), 1) : [];

    public static Dictionary<DamageElement, float> GetIncreaseArmors(this Dictionary<Attribute, float>? attributes)
    {
        var sum = new Dictionary<DamageElement, float>();
        if (attributes is not null)
        {
            foreach (var (attribute, amount) in attributes)
            {
                // As with resistances, sum is filled in place.
                if (attribute.Exists() && attribute.increaseArmors.Length > 0)
                    GameDataHelpers.CombineArmors(sum, attribute.GetIncreaseArmors(amount));
            }
        }
        return sum;
    }

    /// <summary>
    /// The values are ranges, with a lowest and a highest damage for an element; the amount is
    /// rounded up as for armors.
    /// </summary>
    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages(this Attribute? attribute, float amount) =>
        attribute.Exists() ? GameDataHelpers.CombineDamages(attribute.increaseDamages, null, Numbers.CeilToInt(amount), 1) : [];

    public static Dictionary<DamageElement, MinMaxFloat> GetIncreaseDamages(this Dictionary<Attribute, float>? attributes)
    {
        var sum = new Dictionary<DamageElement, MinMaxFloat>();
        if (attributes is not null)
        {
            foreach (var (attribute, amount) in attributes)
            {
                if (attribute.Exists() && attribute.increaseDamages.Length > 0)
                    GameDataHelpers.CombineDamages(sum, attribute.GetIncreaseDamages(amount));
            }
        }
        return sum;
    }

    /// <summary>
    /// A missing attribute hands back the given sum unchanged, which for GetIncreaseResistances is
    /// the empty dictionary it passed in.
    /// </summary>
    private static Dictionary<DamageElement, float> AddResistances(this Attribute? attribute, Dictionary<DamageElement, float> sum, float amount) =>
        attribute.Exists() ? GameDataHelpers.CombineResistances(attribute.increaseResistances, sum, Numbers.CeilToInt(amount), 1) : sum;
}
