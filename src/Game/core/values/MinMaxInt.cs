/*
 * A pair of whole numbers used as a range for random draws. The operators work on each end
 * separately and return a new pair, and nothing here checks or restores that min is below max.
 * Reading from text goes through MinMaxFloat, with Parse built on TryParse.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial struct MinMaxInt(int min, int max) : IParsable<MinMaxInt>
{
    public int min = min;
    public int max = max;

    public static MinMaxInt operator +(MinMaxInt a, MinMaxInt b) => new(a.min + b.min, a.max + b.max);

    /// <summary>
    /// Subtracts end from end: (1, 3) - (0, 5) gives (1, -2), so the order of the ends can turn
    /// round.
    /// </summary>
    public static MinMaxInt operator -(MinMaxInt a, MinMaxInt b) => new(a.min - b.min, a.max - b.max);

    public static MinMaxInt operator +(MinMaxInt a, int amount) => new(a.min + amount, a.max + amount);

    public static MinMaxInt operator -(MinMaxInt a, int amount) => new(a.min - amount, a.max - amount);

    /// <summary>
    /// The casts cut towards zero: 3 * 1.5 gives 4.
    /// </summary>
    public static MinMaxInt operator *(MinMaxInt a, float multiplier) => new((int)(a.min * multiplier), (int)(a.max * multiplier));

    /// <summary>
    /// Whole-number division cuts towards zero as well, and a divider of 0 throws.
    /// </summary>
    public static MinMaxInt operator /(MinMaxInt a, int divider) => new(a.min / divider, a.max / divider);

    /// <summary>The upper end is never drawn, here and below.</summary>
    public readonly int Random(int seed) => GenericUtils.RandomInt(seed, min, max);

    public readonly int Random() => SharedRandom.Range(min, max);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out MinMaxInt result)
    {
        // Fractions are accepted and then cut off: ends of 1.9 and 5.5 become 1 and 5. The result
        // counts only if true is returned.
        var isRead = MinMaxFloat.TryParse(text, provider, out var range);
        result = new MinMaxInt((int)range.min, (int)range.max);
        return isRead;
    }

    public static MinMaxInt Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var result) ? result : throw new FormatException($"'{text}' is no range: write 10 12");

    public override readonly string ToString() => $"{min}~{max}";
}
