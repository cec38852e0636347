using System.Runtime.CompilerServices;

namespace Engine;

public static class Numbers
{
    /// <summary>To the nearest whole number, halves to the even one.</summary>
    public static int RoundToInt(double value) => ToInt(Math.Round(value));

    public static int CeilToInt(double value) => ToInt(Math.Ceiling(value));

    public static int FloorToInt(double value) => ToInt(Math.Floor(value));

    public static float Lerp(float from, float to, float share) => from + (to - from) * Math.Clamp(share, 0, 1);

    /// <summary>From 0 to 1 without a sudden start or end.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Smooth(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>How far a value has come on that way.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Smooth(float from, float to, float value) => Smooth((value - from) / (to - from));

    /// <summary>Too large a number gives the nearest int; what isn't a finite number gives the smallest.</summary>
    private static int ToInt(double whole) => double.IsFinite(whole) ? (int)Math.Clamp(whole, int.MinValue, int.MaxValue) : int.MinValue;
}
