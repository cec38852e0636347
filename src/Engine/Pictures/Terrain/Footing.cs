namespace Engine.Pictures;

/// <summary>For what needs level ground on a slope: houses, plinths, stone floors. The terrain makes a terrace below it.</summary>
public sealed class Footing : Component
{
    /// <summary>How far the terrace reaches beyond it.</summary>
    [Authored] private float margin = 0.6f;

    internal float Margin => margin;
}
