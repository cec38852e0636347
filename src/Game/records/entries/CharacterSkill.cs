/*
 * Ties a skill's id and level to its definition in the game data, which is looked up when first
 * asked for and kept while both stay the same. The fields are public and may change at any time;
 * GetSkill compares them with the values noted at the last lookup, so no one has to report a
 * change.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A skill that a character knows, or could learn at level 0.</summary>
public partial class CharacterSkill : INetRecord
{
    /// <summary>
    /// Starts at 0 like the level beside it, so a record with id 0 and level 0 makes no lookup and
    /// yields null.
    /// </summary>
    private int _dirtyDataId;
    private int _dirtyLevel;
    private BaseSkill? _cacheSkill;

    public static readonly CharacterSkill Empty = new();

    public int dataId;
    public int level;

    public static CharacterSkill Create(BaseSkill skill, int level) => Create(skill.DataId, level);

    public static CharacterSkill Create(int dataId, int level) => new() { dataId = dataId, level = level };

    public CharacterSkill Clone() => Create(dataId, level);

    public BaseSkill? GetSkill()
    {
        MakeCache();
        return _cacheSkill;
    }

    public bool IsRecaching() => _dirtyDataId != dataId || _dirtyLevel != level;

    public void MakeAsCached()
    {
        _dirtyDataId = dataId;
        _dirtyLevel = level;
    }

    public void ClearCachedData() => _cacheSkill = null;

    public void MakeCache()
    {
        if (!IsRecaching())
            return;
        MakeAsCached();
        _cacheSkill = GameInstance.Skills.GetValueOrDefault(dataId);
    }
}
