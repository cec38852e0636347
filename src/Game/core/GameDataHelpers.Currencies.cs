/*
 * Sums currency amounts by currency, with duplicates added together. The conversion to a pair
 * makes no check of its own; an entry without a currency is left for AddEntry to skip.
 */
namespace Torvane;

public static partial class GameDataHelpers
{
    public static Dictionary<Currency, int> CombineCurrencies(Dictionary<Currency, int>? resultDictionary, KeyValuePair<Currency?, int> newEntry) =>
        AddEntry(resultDictionary, newEntry.Key, newEntry.Value);

    public static KeyValuePair<Currency?, int> ToKeyValuePair(this CurrencyAmount source) =>
        new(source.currency, source.amount);

    public static Dictionary<Currency, int> CombineCurrencies(IEnumerable<CurrencyAmount>? source, Dictionary<Currency, int>? resultDictionary)
    {
        resultDictionary ??= [];
        foreach (var entry in source ?? [])
            CombineCurrencies(resultDictionary, entry.ToKeyValuePair());
        return resultDictionary;
    }

    /// <summary>
    /// Passing null makes the other overload start a fresh dictionary for this call.
    /// </summary>
    public static Dictionary<Currency, int> CombineCurrencies(IEnumerable<CurrencyAmount>? source) => CombineCurrencies(source, null);
}
