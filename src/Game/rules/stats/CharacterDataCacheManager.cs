using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Torvane;

/// <summary>One cache for each character, by its identity: two records with equal contents have two.</summary>
public static partial class CharacterDataCacheManager
{
    private static readonly ConditionalWeakTable<ICharacterData, CharacterDataCache> caches = [];

    [return: NotNullIfNotNull(nameof(characterData))]
    public static CharacterDataCache? GetCaches(this ICharacterData? characterData)
    {
        if (characterData is null)
            return null;
        if (!caches.TryGetValue(characterData, out var cache))
            caches.Add(characterData, cache = new CharacterDataCache().MarkToMakeCaches());
        return cache.GetCaches(characterData);
    }

    /// <summary>To be called after every change that can change a total.</summary>
    [return: NotNullIfNotNull(nameof(characterData))]
    public static CharacterDataCache? MarkToMakeCaches(this ICharacterData? characterData)
    {
        if (characterData is null)
            return null;
        if (!caches.TryGetValue(characterData, out var cache))
            caches.Add(characterData, cache = new CharacterDataCache());
        return cache.MarkToMakeCaches();
    }

    public static void RemoveCaches(this ICharacterData? characterData)
    {
        if (characterData is not null)
            caches.Remove(characterData);
    }

    public static void Clear() => caches.Clear();
}
