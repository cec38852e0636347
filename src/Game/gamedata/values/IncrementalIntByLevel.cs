/*
 * Ties an increase to a minimum level. The increase is a float although the amount is whole, so
 * that fractions can add up over the levels.
 */
namespace Torvane;

public partial struct IncrementalIntByLevel : ILevelIncrease<float>
{
    public int minLevel;
    public float amountIncreaseEachLevel;

    readonly int ILevelIncrease<float>.MinLevel => minLevel;

    readonly float ILevelIncrease<float>.Increase => amountIncreaseEachLevel;
}
