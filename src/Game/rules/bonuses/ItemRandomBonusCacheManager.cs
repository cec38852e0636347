namespace Torvane;

/// <summary>Each item is rolled once in a process.</summary>
public static partial class ItemRandomBonusCacheManager
{
    // Every piece that drops has a seed of its own.
    private const int Most = 1000;

    private static readonly Dictionary<(int DataId, int Seed, byte Version), ItemRandomBonusCache> caches = [];

    public static ItemRandomBonusCache GetCaches(IEquipmentItem item, int randomSeed, byte version)
    {
        var key = (item.DataId, randomSeed, version);
        if (caches.TryGetValue(key, out var cache))
            return cache;
        if (caches.Count >= Most)
            caches.Clear();
        caches.Add(key, cache = new ItemRandomBonusCache(item, randomSeed, version));
        return cache;
    }
}
