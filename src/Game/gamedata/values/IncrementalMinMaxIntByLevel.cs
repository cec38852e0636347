/*
 * One step of a min and max that grow with the level, read by LevelSum.At through ILevelIncrease.
 */
namespace Torvane;

public partial struct IncrementalMinMaxIntByLevel : ILevelIncrease<MinMaxFloat>
{
    public int minLevel;
    public MinMaxFloat amountIncreaseEachLevel;

    readonly int ILevelIncrease<MinMaxFloat>.MinLevel => minLevel;

    readonly MinMaxFloat ILevelIncrease<MinMaxFloat>.Increase => amountIncreaseEachLevel;
}
