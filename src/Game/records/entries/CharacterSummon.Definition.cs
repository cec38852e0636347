/*
 * Finds what a summon is made from: its skill or pet item, the prefab of its creature and the buff
 * its summoner gains. The getters first call MakeCache, which looks everything up again if type,
 * dataId or level has changed. The buff is marked stale there and built when GetBuff is next
 * called.
 */
namespace Torvane;

public partial class CharacterSummon
{
    private SummonType _dirtyType;
    private int _dirtyDataId;
    private int _dirtyLevel;
    private BaseSkill? _cacheSkill;
    private IPetItem? _cachePetItem;
    private BaseMonsterCharacterEntity? _cachePrefab;
    private readonly CalculatedBuff _cacheBuff = new();
    /// <summary>
    /// Kept apart from the dirty fields, because GetSkill or GetPrefab may refresh those long
    /// before anyone asks for the buff.
    /// </summary>
    private bool _recachingBuff;

    public BaseSkill? GetSkill()
    {
        MakeCache();
        return _cacheSkill;
    }

    public IPetItem? GetPetItem()
    {
        MakeCache();
        return _cachePetItem;
    }

    public BaseMonsterCharacterEntity? GetPrefab()
    {
        MakeCache();
        return _cachePrefab;
    }

    /// <summary>What its summoner gains from it. Always the same object.</summary>
    public CalculatedBuff GetBuff()
    {
        MakeCache();
        if (_recachingBuff)
        {
            _recachingBuff = false;
            // Uses the stored level, not the creature's. When Update copies a rise from 3 to 4
            // into it, IsRecaching turns true and the next GetBuff builds for 4. Without a prefab
            // or a database entry the empty buff is built.
            _cacheBuff.Build(_cachePrefab?.characterDatabase?.SummonerBuff ?? Buff.Empty, level);
        }
        return _cacheBuff;
    }

    public bool IsRecaching() => _dirtyDataId != dataId || _dirtyType != type || _dirtyLevel != level;

    public void MakeAsCached()
    {
        _dirtyType = type;
        _dirtyDataId = dataId;
        _dirtyLevel = level;
    }

    public void ClearCachedData()
    {
        _cacheSkill = null;
        _cachePetItem = null;
        _cachePrefab = null;
    }

    public void MakeCache()
    {
        if (!IsRecaching())
            return;
        MakeAsCached();
        // The cases below fill in just what belongs to their type, so what an earlier type left
        // must go first.
        ClearCachedData();
        _recachingBuff = true;
        switch (type)
        {
            case SummonType.Skill:
                _cacheSkill = GameInstance.Skills.GetValueOrDefault(dataId);
                _cachePrefab = _cacheSkill?.Summon.MonsterEntity;
                break;
            case SummonType.PetItem:
                var item = GameInstance.Items.GetValueOrDefault(dataId);
                _cachePetItem = item.IsPet() ? item as IPetItem : null;
                _cachePrefab = _cachePetItem?.PetEntity;
                break;
            case SummonType.Custom:
                _cachePrefab = GameInstance.CustomSummonManager?.GetPrefab(dataId);
                break;
        }
    }
}
