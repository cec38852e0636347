/*
 * Sums damage infliction rates by element, with unnamed elements counted under the default one.
 * The substitution happens both when a source becomes a pair and when a pair is added, so a
 * hand-made pair without an element still counts here, unlike in CombineArmors.
 */
namespace Torvane;

public static partial class GameDataHelpers
{
    public static Dictionary<DamageElement, float> CombineDamageInflictions(
        Dictionary<DamageElement, float>? resultDictionary, KeyValuePair<DamageElement?, float> newEntry) =>
        AddEntry(resultDictionary, OrDefault(newEntry.Key), newEntry.Value);

    public static Dictionary<DamageElement, float> CombineDamageInflictions(
        Dictionary<DamageElement, float>? resultDictionary, Dictionary<DamageElement, float>? combineDictionary) =>
        AddAll(resultDictionary, combineDictionary);

    public static KeyValuePair<DamageElement?, float> ToKeyValuePair(this DamageInflictionAmount source) =>
        new(OrDefault(source.damageElement), source.rate);

    /// <summary>
    /// The rate depends on level alone; no further multiplier is applied as it is for armors.
    /// </summary>
    public static KeyValuePair<DamageElement?, float> ToKeyValuePair(this DamageInflictionIncremental source, int level) =>
        new(OrDefault(source.damageElement), source.rate.GetAmount(level));

    public static Dictionary<DamageElement, float> CombineDamageInflictions(
        IEnumerable<DamageInflictionIncremental>? source, Dictionary<DamageElement, float>? resultDictionary, int level)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineDamageInflictions(resultDictionary, entry.ToKeyValuePair(level));
        return resultDictionary;
    }
}
