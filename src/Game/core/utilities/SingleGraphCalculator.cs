/*
 * Fractional form of the level curve: At chooses an end or a share of the way, and nothing is
 * rounded.
 */
namespace Torvane;

public class SingleGraphCalculator : GraphCalculator<float>
{
    /// <summary>
    /// From 1 to 3 with growth 2, level 3 of 5 has share 0.25 and gives 1.5.
    /// </summary>
    public override float Calculate(int currentLevel, int maxLevel) =>
        At(currentLevel, maxLevel, share => minValue + (maxValue - minValue) * share);

    public SingleGraphCalculator Clone() => new() { minValue = minValue, maxValue = maxValue, growth = growth };

    public static SingleGraphCalculator operator *(SingleGraphCalculator a, float multiplier) => new()
    {
        minValue = a.minValue * multiplier,
        maxValue = a.maxValue * multiplier,
        growth = a.growth,
    };
}
