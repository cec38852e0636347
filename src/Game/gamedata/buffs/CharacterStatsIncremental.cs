/*
 * Works out stats at a level: LevelSum.At gets the base, the growth per level and the optional
 * exceptions to it.
 */
namespace Torvane;

public partial struct CharacterStatsIncremental
{
    public CharacterStats baseStats;
    public CharacterStats statsIncreaseEachLevel;
    public CharacterStatsIncrementalByLevel[]? statsIncreaseEachLevelByLevels;

    public readonly CharacterStats GetCharacterStats(int level) =>
        LevelSum.At(baseStats, statsIncreaseEachLevel, statsIncreaseEachLevelByLevels, level);
}
