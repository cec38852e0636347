namespace Torvane;

/// <summary>Picks one entry of a table, the heavier the likelier.</summary>
public class WeightedRandomizer<T>(Dictionary<T, int> weights) where T : notnull
{
    /// <summary>The weight of drawing nothing. The heaviest entry takes one share of it.</summary>
    public int noResultWeight;

    /// <summary>Nothing is the type's empty value.</summary>
    public T? TakeOne()
    {
        if (weights.Count == 0)
            return default;
        var sorted = Sort(weights);
        var sum = 0;
        foreach (var (_, weight) in sorted)
            sum += weight;
        return Pick(sorted, sum, SharedRandom.Range(0, sum + noResultWeight));
    }

    internal static T? Pick(List<KeyValuePair<T, int>> sorted, int sum, int drawn)
    {
        if (drawn > sum)
            return default;
        foreach (var (entry, weight) in sorted)
        {
            if (drawn < weight)
                return entry;
            drawn -= weight;
        }
        return sorted[^1].Key;
    }

    public static List<KeyValuePair<T, int>> Sort(Dictionary<T, int> weights) => [.. weights.OrderBy(entry => entry.Value)];
}
