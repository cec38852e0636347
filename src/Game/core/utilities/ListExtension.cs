namespace Torvane;

public static class ListExtension
{
    /// <summary>What comes to nothing is removed.</summary>
    public static void AddNewOrAddValue(this Dictionary<string, int> amounts, string key, int value)
    {
        if (!amounts.TryAdd(key, value) && (amounts[key] += value) == 0)
            amounts.Remove(key);
    }

    public static T? GetRandomItem<T>(this IReadOnlyList<T> list) => list.Count == 0 ? default : list[SharedRandom.Range(0, list.Count)];
}
