namespace Torvane;

public static class FloatExtension
{
    /// <summary>Neither end belongs to it.</summary>
    public static bool IsBetween(this float value, float min, float max) => min < value && value < max;
}
