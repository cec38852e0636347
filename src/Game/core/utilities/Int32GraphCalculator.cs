/*
 * Whole-number form of the level curve: At chooses an end or a share of the way, and the share is
 * rounded here.
 */
namespace Torvane;

public class Int32GraphCalculator : GraphCalculator<int>
{
    /// <summary>
    /// From 10 to 20 with growth 1, level 3 of 5 has share 0.5 and gives 15.
    /// </summary>
    public override int Calculate(int currentLevel, int maxLevel) =>
        At(currentLevel, maxLevel, share => minValue + Numbers.RoundToInt(share * (maxValue - minValue)));

    public Int32GraphCalculator Clone() => new() { minValue = minValue, maxValue = maxValue, growth = growth };

    /// <summary>
    /// Both ends are rounded first, so levels between them follow the rounded ends.
    /// </summary>
    public static Int32GraphCalculator operator *(Int32GraphCalculator a, float multiplier) => new()
    {
        minValue = Numbers.RoundToInt(a.minValue * multiplier),
        maxValue = Numbers.RoundToInt(a.maxValue * multiplier),
        growth = a.growth,
    };
}
