/*
 * Sums and scales armor by damage element. Lists are first turned into pairs, where the default
 * element fills in for a missing one, and the pairs then go through the shared AddEntry. The pair
 * overloads do no filling in themselves, so a pair that arrives without an element adds nothing.
 */
namespace Torvane;

public static partial class GameDataHelpers
{
    public static Dictionary<DamageElement, float> CombineArmors(
        Dictionary<DamageElement, float>? resultDictionary, KeyValuePair<DamageElement?, float> newEntry) =>
        AddEntry(resultDictionary, newEntry.Key, newEntry.Value);

    public static Dictionary<DamageElement, float> CombineArmors(
        Dictionary<DamageElement, float>? resultDictionary, Dictionary<DamageElement, float>? combineDictionary) =>
        AddAll(resultDictionary, combineDictionary);

    public static Dictionary<DamageElement, float> MultiplyArmors(
        Dictionary<DamageElement, float>? resultDictionary, KeyValuePair<DamageElement?, float> multiplyEntry) =>
        MultiplyEntry(resultDictionary, multiplyEntry.Key, multiplyEntry.Value);

    /// <summary>
    /// Elements missing from either side drop out, so a null multiplier dictionary leaves the
    /// result empty.
    /// </summary>
    public static Dictionary<DamageElement, float> MultiplyArmors(
        Dictionary<DamageElement, float>? resultDictionary, Dictionary<DamageElement, float>? multiplyDictionary) =>
        MultiplyAll(resultDictionary, multiplyDictionary);

    public static KeyValuePair<DamageElement?, float> ToKeyValuePair(this ArmorAmount source, float rate) =>
        new(OrDefault(source.damageElement), source.amount * rate);

    /// <summary>
    /// Looks up the amount for the level first and scales it afterwards: 10 at that level with rate
    /// 0.5 gives 5.
    /// </summary>
    public static KeyValuePair<DamageElement?, float> ToKeyValuePair(this ArmorIncremental source, int level, float rate) =>
        new(OrDefault(source.damageElement), source.amount.GetAmount(level) * rate);

    public static Dictionary<DamageElement, float> CombineArmors(
        IEnumerable<ArmorAmount>? source, Dictionary<DamageElement, float>? resultDictionary, float rate)
    {
        // The loop ignores what CombineArmors returns, so the dictionary has to exist before it.
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineArmors(resultDictionary, entry.ToKeyValuePair(rate));
        return resultDictionary;
    }

    public static Dictionary<DamageElement, float> CombineArmors(
        IEnumerable<ArmorIncremental>? source, Dictionary<DamageElement, float>? resultDictionary, int level, float rate)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineArmors(resultDictionary, entry.ToKeyValuePair(level, rate));
        return resultDictionary;
    }
}
