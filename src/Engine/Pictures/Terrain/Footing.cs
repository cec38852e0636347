using System.Numerics;

namespace Engine.Pictures;

/// <summary>For what needs level ground on a slope: houses, plinths, stone floors. The terrain makes a terrace below it.</summary>
public sealed class Footing : Component
{
    /// <summary>How far the terrace reaches beyond it.</summary>
    [Authored] private float margin = 0.6f;

    /// <summary>Metres over which the terrace runs out; 0 for as many as its slope needs. Beside water there are few.</summary>
    [Authored] private float bank;

    /// <summary>x and z of the lowest steps before its doors. Each gets trodden ground, and a path to the next way.</summary>
    [Authored] private List<Vector2> doors = [];

    internal float Margin => margin;

    internal float Bank => bank;

    internal IReadOnlyList<Vector2> Doors => doors;
}
