namespace Torvane;

/// <summary>A value that grows from the first to the highest level, along a power of the way.</summary>
public abstract class GraphCalculator<T>
{
    public T minValue = default!;
    public T maxValue = default!;
    public float growth;

    public abstract T Calculate(int currentLevel, int maxLevel);

    /// <param name="between">The value at a share of the way.</param>
    protected T At(int currentLevel, int maxLevel, Func<float, T> between)
    {
        var highest = Math.Max(maxLevel, 1);
        if (currentLevel <= 1)
            return minValue;
        if (currentLevel == highest || highest == 1)
            return maxValue;
        return between(MathF.Pow((currentLevel - 1) / (float)(highest - 1), growth));
    }
}
