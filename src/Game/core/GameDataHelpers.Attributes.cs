/*
 * Sums and scales amounts by attribute. Lists become pairs through ToKeyValuePair, and the pairs
 * are added one by one to the same dictionary, so duplicates accumulate. Attributes have no
 * default to fall back on: an entry without one is dropped.
 */
namespace Torvane;

public static partial class GameDataHelpers
{
    public static Dictionary<Attribute, float> CombineAttributes(Dictionary<Attribute, float>? resultDictionary, KeyValuePair<Attribute?, float> newEntry) =>
        AddEntry(resultDictionary, newEntry.Key, newEntry.Value);

    public static Dictionary<Attribute, float> CombineAttributes(
        Dictionary<Attribute, float>? resultDictionary, Dictionary<Attribute, float>? combineDictionary) =>
        AddAll(resultDictionary, combineDictionary);

    /// <summary>
    /// Scales an attribute already in the sum; one that is absent stays absent.
    /// </summary>
    public static Dictionary<Attribute, float> MultiplyAttributes(
        Dictionary<Attribute, float>? resultDictionary, KeyValuePair<Attribute?, float> multiplyEntry) =>
        MultiplyEntry(resultDictionary, multiplyEntry.Key, multiplyEntry.Value);

    /// <summary>
    /// Keeps shared attributes only: 10 strength and 5 dexterity times a dictionary with strength 2
    /// leaves 20 strength and no dexterity.
    /// </summary>
    public static Dictionary<Attribute, float> MultiplyAttributes(
        Dictionary<Attribute, float>? resultDictionary, Dictionary<Attribute, float>? multiplyDictionary) =>
        MultiplyAll(resultDictionary, multiplyDictionary);

    /// <summary>
    /// The default pair has a null key, which AddEntry skips.
    /// </summary>
    public static KeyValuePair<Attribute?, float> ToKeyValuePair(this AttributeAmount source, float rate) =>
        source.attribute.Exists() ? new(source.attribute, source.amount * rate) : default;

    public static KeyValuePair<Attribute?, float> ToKeyValuePair(this AttributeIncremental source, int level, float rate) =>
        source.attribute.Exists() ? new(source.attribute, source.amount.GetAmount(level) * rate) : default;

    public static Dictionary<Attribute, float> CombineAttributes(
        IEnumerable<AttributeAmount>? source, Dictionary<Attribute, float>? resultDictionary, float rate)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineAttributes(resultDictionary, entry.ToKeyValuePair(rate));
        return resultDictionary;
    }

    public static Dictionary<Attribute, float> CombineAttributes(
        IEnumerable<AttributeIncremental>? source, Dictionary<Attribute, float>? resultDictionary, int level, float rate)
    {
        // Created up front because the loop discards the return value and relies on changes made
        // in place.
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineAttributes(resultDictionary, entry.ToKeyValuePair(level, rate));
        return resultDictionary;
    }
}
