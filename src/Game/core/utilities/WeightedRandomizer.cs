/*
 * Lets the compiler infer the entry type from the dictionary when making a WeightedRandomizer.
 */
namespace Torvane;

public static class WeightedRandomizer
{
    public static WeightedRandomizer<T> From<T>(Dictionary<T, int> spawnRate) where T : notnull => new(spawnRate);
}
