namespace Torvane;

public static class ListExtension
{
    /// <summary>Very large sums start again from below.</summary>
    public static int Sum(this List<int> numbers)
    {
        var sum = 0;
        foreach (var number in numbers)
            sum = unchecked(sum + number);
        return sum;
    }

    /// <summary>What comes to nothing is removed.</summary>
    public static void AddNewOrAddValue(this Dictionary<string, int> amounts, string key, int value)
    {
        if (!amounts.TryAdd(key, value) && (amounts[key] += value) == 0)
            amounts.Remove(key);
    }

    public static void AddOrReplace<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TKey key, TValue value) where TKey : notnull =>
        dictionary[key] = value;

    /// <summary>All in one line of the log, each followed by the joint.</summary>
    public static void DebugLog<T>(this IEnumerable<T> items, string joint = ", ") => Log.Info(string.Concat(items.Select(item => item + joint)));

    public static T? GetRandomItem<T>(this IReadOnlyList<T> list) => list.Count == 0 ? default : list[SharedRandom.Range(0, list.Count)];
}
