/*
 * One step of an IncrementalShort's growth; LevelSum.At expects its entries in ascending order of
 * minLevel.
 */
namespace Torvane;

public partial struct IncrementalShortByLevel : ILevelIncrease<float>
{
    public int minLevel;
    public float amountIncreaseEachLevel;

    readonly int ILevelIncrease<float>.MinLevel => minLevel;

    readonly float ILevelIncrease<float>.Increase => amountIncreaseEachLevel;
}
