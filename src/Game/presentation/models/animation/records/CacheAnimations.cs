/*
 * Indexes weapon and skill records by data id once, in the constructor, so that lookups need no
 * search; records added to the sources afterwards are not seen.
 */
namespace Torvane;

/// <summary>The records of a model by the data ids of weapon types and skills.</summary>
public partial class CacheAnimations<TWeaponAnims, TSkillAnims> : ICacheAnimations
    where TWeaponAnims : IWeaponAnims
    where TSkillAnims : ISkillAnims
{
    public CacheAnimations(IEnumerable<TWeaponAnims> weaponAnimations, IEnumerable<TSkillAnims> skillAnimations)
    {
        foreach (var record in weaponAnimations)
        {
            // A record without data has no id and is left out; of two with the same id the later
            // one wins.
            if (record.Data.Exists())
                CacheWeaponAnimations[record.Data.DataId] = record;
        }
        foreach (var record in skillAnimations)
        {
            if (record.Data.Exists())
                CacheSkillAnimations[record.Data.DataId] = record;
        }
    }

    public Dictionary<int, TWeaponAnims> CacheWeaponAnimations { get; } = [];

    public Dictionary<int, TSkillAnims> CacheSkillAnimations { get; } = [];
}
