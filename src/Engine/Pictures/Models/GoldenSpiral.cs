using System.Numerics;

namespace Engine.Pictures;

/// <summary>Spreads things evenly, as seeds of a sunflower are.</summary>
internal static class GoldenSpiral
{
    public const float Angle = 2.399963f;

    private const float Pole = 0.98f; // nearer to it all would be one way

    /// <summary>One of so many ways to all sides, moved a little up and around.</summary>
    public static Vector3 WayOf(int index, int count, float up, float around)
    {
        var high = Math.Clamp(1 - 2 * (index + 0.5f) / count + up, -Pole, Pole);
        var (sin, cos) = MathF.SinCos(index * Angle + around);
        var wide = MathF.Sqrt(1 - high * high);
        return new Vector3(sin * wide, high, cos * wide);
    }
}
