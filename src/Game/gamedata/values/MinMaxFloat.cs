/*
 * Keeps two ends of a range and calculates with each end on its own. LevelSum.At can add up such
 * ranges level by level because the type offers addition and multiplication by a float through the
 * generic operator interfaces. Nothing here puts the ends in order.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial struct MinMaxFloat(float min, float max) :
    IAdditionOperators<MinMaxFloat, MinMaxFloat, MinMaxFloat>,
    IMultiplyOperators<MinMaxFloat, float, MinMaxFloat>,
    IParsable<MinMaxFloat>
{
    public float min = min;
    public float max = max;

    public static MinMaxFloat operator +(MinMaxFloat a, MinMaxFloat b) => new(a.min + b.min, a.max + b.max);

    /// <summary>
    /// End from end, so the result may be upside down: 10~12 less 1~5 is 9~7.
    /// </summary>
    public static MinMaxFloat operator -(MinMaxFloat a, MinMaxFloat b) => new(a.min - b.min, a.max - b.max);

    public static MinMaxFloat operator *(MinMaxFloat a, MinMaxFloat b) => new(a.min * b.min, a.max * b.max);

    public static MinMaxFloat operator /(MinMaxFloat a, MinMaxFloat b) => new(a.min / b.min, a.max / b.max);

    public static MinMaxFloat operator +(MinMaxFloat a, float amount) => new(a.min + amount, a.max + amount);

    public static MinMaxFloat operator -(MinMaxFloat a, float amount) => new(a.min - amount, a.max - amount);

    /// <summary>
    /// LevelSum.At needs this one for its flat growth, times level - 1. A negative multiplier swaps
    /// which end is the greater.
    /// </summary>
    public static MinMaxFloat operator *(MinMaxFloat a, float multiplier) => new(a.min * multiplier, a.max * multiplier);

    public static MinMaxFloat operator /(MinMaxFloat a, float divider) => new(a.min / divider, a.max / divider);

    /// <summary>The same for the same seed, on every peer.</summary>
    public readonly float Random(int seed) => GenericUtils.RandomFloat(seed, min, max);

    public readonly float Random() => SharedRandom.Range(min, max);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out MinMaxFloat result)
    {
        // Two places make LevelText accept one number or two: "10" gives 10 and 10. Only the ends
        // go into the result; an increase in the text isn't kept.
        Span<float> ends = stackalloc float[2];
        Span<float> increase = stackalloc float[2];
        var isRead = LevelText.TryRead(text, ends, increase);
        result = new MinMaxFloat(ends[0], ends[1]);
        return isRead;
    }

    public static MinMaxFloat Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var result) ? result : throw new FormatException($"'{text}' is no range: write 10 12");

    /// <summary>
    /// For showing only: TryParse wants a space between the ends and refuses the tilde.
    /// </summary>
    public override readonly string ToString() => TextFormat.Format("{0}~{1}", min, max);
}
