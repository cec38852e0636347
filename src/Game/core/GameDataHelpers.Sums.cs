/*
 * Shared arithmetic behind the typed Combine and Multiply methods. Adding creates missing keys,
 * whereas multiplying touches only keys already there. Work is done in place on the dictionary
 * passed in, and only that one is changed.
 */
namespace Torvane;

public static partial class GameDataHelpers
{
    private static Dictionary<TKey, TValue> AddEntry<TKey, TValue>(Dictionary<TKey, TValue>? result, TKey? key, TValue amount)
        where TKey : class
        where TValue : struct, IAdditionOperators<TValue, TValue, TValue>
    {
        result ??= [];
        // A missing key is ignored here, which is what lets callers pass a default pair for an
        // invalid entry.
        if (key.Exists())
            result[key] = result.TryGetValue(key, out var known) ? known + amount : amount;
        return result;
    }

    private static Dictionary<TKey, TValue> AddAll<TKey, TValue>(Dictionary<TKey, TValue>? result, Dictionary<TKey, TValue>? added)
        where TKey : class
        where TValue : struct, IAdditionOperators<TValue, TValue, TValue>
    {
        result ??= [];
        if (added is not null)
        {
            foreach (var (key, amount) in added)
                AddEntry(result, key, amount);
        }
        return result;
    }

    private static Dictionary<TKey, float> MultiplyEntry<TKey>(Dictionary<TKey, float>? result, TKey? key, float multiplier) where TKey : class
    {
        result ??= [];
        if (key.Exists() && result.TryGetValue(key, out var amount))
            result[key] = amount * multiplier;
        return result;
    }

    private static Dictionary<TKey, float> MultiplyAll<TKey>(Dictionary<TKey, float>? result, Dictionary<TKey, float>? multipliers) where TKey : class
    {
        // Keys without a multiplier are removed, not kept at their old amount: A 10 and B 5 times
        // A 2 and C 3 leaves only A 20.
        result = KeepShared(result, multipliers);
        if (multipliers is not null)
        {
            foreach (var (key, multiplier) in multipliers)
                MultiplyEntry(result, key, multiplier);
        }
        return result;
    }

    private static Dictionary<TKey, TValue> KeepShared<TKey, TValue>(Dictionary<TKey, TValue>? result, Dictionary<TKey, TValue>? others)
        where TKey : class
    {
        result ??= [];
        // Removing keeps the enumeration valid.
        foreach (var key in result.Keys)
        {
            // With null others each key goes, so the result ends up empty.
            if (others is null || !others.ContainsKey(key))
                result.Remove(key);
        }
        return result;
    }
}
