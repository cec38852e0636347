/*
 * Sums ammunition amounts by type. An entry whose type does not exist becomes a default pair with
 * a null key, which AddEntry passes over, so it neither throws nor counts, and duplicate types add
 * up.
 */
namespace Torvane;

public static partial class GameDataHelpers
{
    public static Dictionary<AmmoType, int> CombineAmmoTypes(Dictionary<AmmoType, int>? resultDictionary, KeyValuePair<AmmoType?, int> newEntry) =>
        AddEntry(resultDictionary, newEntry.Key, newEntry.Value);

    public static KeyValuePair<AmmoType?, int> ToKeyValuePair(this AmmoTypeAmount source) =>
        source.ammoType.Exists() ? new(source.ammoType, source.amount) : default;

    public static Dictionary<AmmoType, int> CombineAmmoTypes(IEnumerable<AmmoTypeAmount>? source, Dictionary<AmmoType, int>? resultDictionary)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineAmmoTypes(resultDictionary, entry.ToKeyValuePair());
        return resultDictionary;
    }
}
