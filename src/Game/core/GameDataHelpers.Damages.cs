/*
 * Sums, scales and totals damage ranges by element, and works out the bonus that attributes add.
 * Sources become pairs scaled by a rate, and CombineDamages then folds them into one dictionary.
 * Adding puts a missing element under the default one, which reads GameInstance.Singleton, so the
 * game instance must be there by then. Multiplying makes no such substitution.
 */
namespace Torvane;

using Damage = KeyValuePair<DamageElement?, MinMaxFloat>;

public static partial class GameDataHelpers
{
    public static Dictionary<DamageElement, MinMaxFloat> CombineDamages(Dictionary<DamageElement, MinMaxFloat>? resultDictionary, Damage newEntry)
    {
        resultDictionary ??= [];
        var element = OrDefault(newEntry.Key);
        // An element not yet in the sum starts from the default MinMaxFloat, so first and repeated
        // entries take the same path.
        resultDictionary[element] = resultDictionary.GetValueOrDefault(element) + newEntry.Value;
        return resultDictionary;
    }

    public static Dictionary<DamageElement, MinMaxFloat> MultiplyDamages(Dictionary<DamageElement, MinMaxFloat>? resultDictionary, Damage multiplyEntry)
    {
        resultDictionary ??= [];
        // Only an element already present is scaled; a pair without an element changes nothing,
        // not even the default element's damage.
        if (multiplyEntry.Key.Exists() && resultDictionary.TryGetValue(multiplyEntry.Key, out var amount))
            resultDictionary[multiplyEntry.Key] = amount * multiplyEntry.Value;
        return resultDictionary;
    }

    public static Dictionary<DamageElement, MinMaxFloat> CombineDamages(
        Dictionary<DamageElement, MinMaxFloat>? resultDictionary, Dictionary<DamageElement, MinMaxFloat>? combineDictionary)
    {
        resultDictionary ??= [];
        if (combineDictionary is not null)
        {
            foreach (var (element, amount) in combineDictionary)
                CombineDamages(resultDictionary, new Damage(element, amount));
        }
        return resultDictionary;
    }

    /// <summary>Only what both name is left.</summary>
    public static Dictionary<DamageElement, MinMaxFloat> MultiplyDamages(
        Dictionary<DamageElement, MinMaxFloat>? resultDictionary, Dictionary<DamageElement, MinMaxFloat>? multiplyDictionary)
    {
        // Pruning comes first, so the loop then scales each remaining element once. With a null
        // multiplier dictionary nothing is shared and the result is empty.
        resultDictionary = KeepShared(resultDictionary, multiplyDictionary);
        if (multiplyDictionary is not null)
        {
            foreach (var (element, amount) in multiplyDictionary)
                MultiplyDamages(resultDictionary, new Damage(element, amount));
        }
        return resultDictionary;
    }

    public static Damage ToKeyValuePair(this DamageAmount source, float rate) => new(OrDefault(source.damageElement), source.amount * rate);

    /// <summary>
    /// The level picks the range, and the rate then scales it.
    /// </summary>
    public static Damage ToKeyValuePair(this DamageIncremental source, int level, float rate) =>
        new(OrDefault(source.damageElement), source.amount.GetAmount(level) * rate);

    public static Dictionary<DamageElement, MinMaxFloat> CombineDamages(
        IEnumerable<DamageAmount>? sourceAmounts, Dictionary<DamageElement, MinMaxFloat>? resultDictionary, float rate)
    {
        resultDictionary ??= [];
        foreach (var source in sourceAmounts ?? [])
            CombineDamages(resultDictionary, source.ToKeyValuePair(rate));
        return resultDictionary;
    }

    public static Dictionary<DamageElement, MinMaxFloat> CombineDamages(
        IEnumerable<DamageIncremental>? sourceIncrementals, Dictionary<DamageElement, MinMaxFloat>? resultDictionary, int level, float rate)
    {
        resultDictionary ??= [];
        foreach (var source in sourceIncrementals ?? [])
            CombineDamages(resultDictionary, source.ToKeyValuePair(level, rate));
        return resultDictionary;
    }

    /// <summary>
    /// Turns the list into a lookup from attribute to effectiveness. Repeated attributes add up, so
    /// 0.5 and 0.25 for the same one give 0.75, and entries without an attribute are skipped.
    /// </summary>
    public static Dictionary<Attribute, float> CombineDamageEffectivenessAttributes(
        IEnumerable<DamageEffectivenessAttribute>? sourceEffectivesses, Dictionary<Attribute, float>? resultDictionary)
    {
        resultDictionary ??= [];
        foreach (var source in sourceEffectivesses ?? [])
            CombineAttributes(resultDictionary, new KeyValuePair<Attribute?, float>(source.attribute, source.effectiveness));
        return resultDictionary;
    }

    /// <summary>The damage that the attacker's attributes add.</summary>
    public static float GetEffectivenessDamage(Dictionary<Attribute, float>? effectivenessAttributes, Dictionary<Attribute, float>? characterAttributes)
    {
        if (effectivenessAttributes is null || characterAttributes is null)
            return 0;
        var damage = 0f;
        foreach (var (attribute, amount) in characterAttributes)
        {
            // Attributes that the effectiveness table lacks add nothing. With strength 10,
            // dexterity 4 and an effectiveness of 0.5 for strength alone, the bonus is 5.
            if (attribute.Exists() && effectivenessAttributes.TryGetValue(attribute, out var effectiveness))
                damage += effectiveness * amount;
        }
        return damage;
    }

    /// <summary>
    /// The bonus is a single number added to the damage value, and the element is kept, or replaced
    /// by the default one if missing.
    /// </summary>
    public static Damage GetDamageWithEffectiveness(
        Dictionary<Attribute, float>? effectivenessAttributes, Dictionary<Attribute, float>? characterAttributes, Damage pureDamage) =>
        new(OrDefault(pureDamage.Key), pureDamage.Value + GetEffectivenessDamage(effectivenessAttributes, characterAttributes));

    /// <summary>
    /// Adds the ranges of all elements together, so the split by element is lost. Null or empty
    /// input gives a new MinMaxFloat.
    /// </summary>
    public static MinMaxFloat GetSumDamages(Dictionary<DamageElement, MinMaxFloat>? damages)
    {
        var sum = new MinMaxFloat();
        if (damages is not null)
        {
            foreach (var amount in damages.Values)
                sum += amount;
        }
        return sum;
    }
}
