/*
 * Turns lists of keyed records into dictionaries, and dictionaries into arrays. Both
 * ConvertToDictionary overloads go through the private Convert, which takes the key from the
 * record itself.
 */
namespace Toolkit;

public static class DictionaryExtension
{
    /// <summary>Missing records are left out; two with one key are an error.</summary>
    public static Dictionary<TKey, TValue> ConvertToDictionary<TKey, TValue>(this IDictionaryConvertable<TKey>?[] array) where TKey : notnull =>
        Convert<TKey, TValue>(array);

    /// <inheritdoc cref="ConvertToDictionary{TKey, TValue}(IDictionaryConvertable{TKey}?[])"/>
    public static Dictionary<TKey, TValue> ConvertToDictionary<TKey, TValue>(this List<IDictionaryConvertable<TKey>?> list) where TKey : notnull =>
        Convert<TKey, TValue>(list);

    public static TValue[] ConvertToArray<TKey, TValue>(this Dictionary<TKey, TValue> dictionary) where TKey : notnull => [.. dictionary.Values];

    /// <summary>
    /// Calls the converter once for each pair and places the results in the dictionary's
    /// enumeration order, so an empty dictionary gives an empty array.
    /// </summary>
    public static TTarget[] ConvertToArray<TKey, TValue, TTarget>(
        this Dictionary<TKey, TValue> dictionary, RETURNCALLBACK<KeyValuePair<TKey, TValue>, TTarget> eachManualConvert) where TKey : notnull
    {
        var converted = new TTarget[dictionary.Count];
        var i = 0;
        foreach (var pair in dictionary)
            converted[i++] = eachManualConvert(pair);
        return converted;
    }

    /// <summary>
    /// TValue isn't tied to the interface by a constraint, so the cast is checked only at run time:
    /// a record of another type throws. The capacity counts missing records too and is just an
    /// upper bound.
    /// </summary>
    private static Dictionary<TKey, TValue> Convert<TKey, TValue>(IReadOnlyList<IDictionaryConvertable<TKey>?> records) where TKey : notnull
    {
        var dictionary = new Dictionary<TKey, TValue>(records.Count);
        foreach (var record in records)
        {
            if (record is not null)
                dictionary.Add(record.Key, (TValue)record);
        }
        return dictionary;
    }
}
