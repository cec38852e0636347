/*
 * Ties an increase of both ends of a range to a minimum level, readable through ILevelIncrease.
 */
namespace Torvane;

public partial struct IncrementalMinMaxFloatByLevel : ILevelIncrease<MinMaxFloat>
{
    public int minLevel;
    public MinMaxFloat amountIncreaseEachLevel;

    readonly int ILevelIncrease<MinMaxFloat>.MinLevel => minLevel;

    readonly MinMaxFloat ILevelIncrease<MinMaxFloat>.Increase => amountIncreaseEachLevel;
}
