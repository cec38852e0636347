/*
 * Holds one CacheAnimations table per model id in a static dictionary. A lookup through the
 * SetAndTryGet methods goes to SetAndGetCacheAnimations, which builds the table on the first
 * request for an id and reuses it afterwards, and then searches it for the data id. Records passed
 * with later requests for that id are therefore ignored; SetCacheAnimations replaces the table.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>Keeps the records of each kind of model, so that all characters made from one template share them.</summary>
public static partial class CacheAnimationsManager
{
    public static readonly Dictionary<int, ICacheAnimations> CacheAnims = [];

    public static void SetCacheAnimations<TWeaponAnims, TSkillAnims>(
        int id, IEnumerable<TWeaponAnims> weaponAnimations, IEnumerable<TSkillAnims> skillAnimations)
        where TWeaponAnims : IWeaponAnims
        where TSkillAnims : ISkillAnims =>
        CacheAnims[id] = new CacheAnimations<TWeaponAnims, TSkillAnims>(weaponAnimations, skillAnimations);

    /// <summary>
    /// Throws KeyNotFoundException for an id that was not set; gives null when the table was built
    /// with other type arguments, such as WieldWeaponAnimations in place of WeaponAnimations.
    /// </summary>
    public static CacheAnimations<TWeaponAnims, TSkillAnims>? GetCacheAnimations<TWeaponAnims, TSkillAnims>(int id)
        where TWeaponAnims : IWeaponAnims
        where TSkillAnims : ISkillAnims =>
        CacheAnims[id] as CacheAnimations<TWeaponAnims, TSkillAnims>;

    public static CacheAnimations<TWeaponAnims, TSkillAnims>? SetAndGetCacheAnimations<TWeaponAnims, TSkillAnims>(
        int id, IEnumerable<TWeaponAnims> weaponAnimations, IEnumerable<TSkillAnims> skillAnimations)
        where TWeaponAnims : IWeaponAnims
        where TSkillAnims : ISkillAnims
    {
        if (!CacheAnims.ContainsKey(id))
            SetCacheAnimations(id, weaponAnimations, skillAnimations);
        return GetCacheAnimations<TWeaponAnims, TSkillAnims>(id);
    }

    public static bool SetAndTryGetCacheWeaponAnimations<TWeaponAnims, TSkillAnims>(
        int id,
        IEnumerable<TWeaponAnims> weaponAnimations,
        IEnumerable<TSkillAnims> skillAnimations,
        int dataId,
        [MaybeNullWhen(false)] out TWeaponAnims anims)
        where TWeaponAnims : IWeaponAnims
        where TSkillAnims : ISkillAnims
    {
        // Set first because the null-conditional call below may skip TryGetValue; a null table
        // then counts as not found.
        anims = default;
        return SetAndGetCacheAnimations(id, weaponAnimations, skillAnimations)?.CacheWeaponAnimations.TryGetValue(dataId, out anims) == true;
    }

    public static bool SetAndTryGetCacheSkillAnimations<TWeaponAnims, TSkillAnims>(
        int id,
        IEnumerable<TWeaponAnims> weaponAnimations,
        IEnumerable<TSkillAnims> skillAnimations,
        int dataId,
        [MaybeNullWhen(false)] out TSkillAnims anims)
        where TWeaponAnims : IWeaponAnims
        where TSkillAnims : ISkillAnims
    {
        anims = default;
        return SetAndGetCacheAnimations(id, weaponAnimations, skillAnimations)?.CacheSkillAnimations.TryGetValue(dataId, out anims) == true;
    }
}
