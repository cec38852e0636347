/*
 * Sums item counts by item, so several entries for the same item end up as one total. Entries
 * whose item does not exist become pairs with a null key and are skipped by AddEntry. The counts
 * are added as they are, with no regard to stack sizes.
 */
namespace Torvane;

public static partial class GameDataHelpers
{
    public static Dictionary<BaseItem, int> CombineItems(Dictionary<BaseItem, int>? resultDictionary, KeyValuePair<BaseItem?, int> newEntry) =>
        AddEntry(resultDictionary, newEntry.Key, newEntry.Value);

    public static Dictionary<BaseItem, int> CombineItems(Dictionary<BaseItem, int>? resultDictionary, Dictionary<BaseItem, int>? combineDictionary) =>
        AddAll(resultDictionary, combineDictionary);

    public static KeyValuePair<BaseItem?, int> ToKeyValuePair(this ItemAmount source) =>
        source.item.Exists() ? new(source.item, source.amount) : default;

    public static Dictionary<BaseItem, int> CombineItems(IEnumerable<ItemAmount>? source, Dictionary<BaseItem, int>? resultDictionary)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineItems(resultDictionary, entry.ToKeyValuePair());
        return resultDictionary;
    }

    /// <summary>
    /// Starts from a fresh dictionary, so the caller's data is left alone.
    /// </summary>
    public static Dictionary<BaseItem, int> CombineItems(IEnumerable<ItemAmount>? source) => CombineItems(source, null);
}
