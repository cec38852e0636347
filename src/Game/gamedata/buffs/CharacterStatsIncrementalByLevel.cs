/*
 * Pairs a growth of stats with its minimum level, and shows both to generic code through
 * ILevelIncrease.
 */
namespace Torvane;

public partial struct CharacterStatsIncrementalByLevel : ILevelIncrease<CharacterStats>
{
    public int minLevel;
    public CharacterStats statsIncreaseEachLevel;

    readonly int ILevelIncrease<CharacterStats>.MinLevel => minLevel;

    readonly CharacterStats ILevelIncrease<CharacterStats>.Increase => statsIncreaseEachLevel;
}
