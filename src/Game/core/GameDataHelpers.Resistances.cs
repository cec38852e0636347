/*
 * Sums resistances by damage element. An authored entry without an element counts for the default
 * one, because ToKeyValuePair substitutes it before the pair is added. The pair overload itself
 * skips a missing element.
 */
namespace Torvane;

public static partial class GameDataHelpers
{
    public static Dictionary<DamageElement, float> CombineResistances(
        Dictionary<DamageElement, float>? resultDictionary, KeyValuePair<DamageElement?, float> newEntry) =>
        AddEntry(resultDictionary, newEntry.Key, newEntry.Value);

    public static Dictionary<DamageElement, float> CombineResistances(
        Dictionary<DamageElement, float>? resultDictionary, Dictionary<DamageElement, float>? combineDictionary) =>
        AddAll(resultDictionary, combineDictionary);

    public static KeyValuePair<DamageElement?, float> ToKeyValuePair(this ResistanceAmount source, float rate) =>
        new(OrDefault(source.damageElement), source.amount * rate);

    /// <summary>
    /// Scales after the level lookup: 0.2 at that level with rate 2 gives 0.4.
    /// </summary>
    public static KeyValuePair<DamageElement?, float> ToKeyValuePair(this ResistanceIncremental source, int level, float rate) =>
        new(OrDefault(source.damageElement), source.amount.GetAmount(level) * rate);

    public static Dictionary<DamageElement, float> CombineResistances(
        IEnumerable<ResistanceAmount>? source, Dictionary<DamageElement, float>? resultDictionary, float rate)
    {
        // Has to be set before the loop, which drops the returned dictionary; otherwise each pass
        // would fill a new one and lose it.
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineResistances(resultDictionary, entry.ToKeyValuePair(rate));
        return resultDictionary;
    }

    public static Dictionary<DamageElement, float> CombineResistances(
        IEnumerable<ResistanceIncremental>? source, Dictionary<DamageElement, float>? resultDictionary, int level, float rate)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineResistances(resultDictionary, entry.ToKeyValuePair(level, rate));
        return resultDictionary;
    }
}
