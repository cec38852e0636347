/*
 * Holds a whole number that grows with the level, written as "10" or "10 +2". LevelText reads the
 * text, and LevelSum.At adds up the growth in floats, so that fractions count until GetAmount
 * drops them at the end.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial struct IncrementalShort(short baseAmount, float amountIncreaseEachLevel = 0) : IParsable<IncrementalShort>
{
    public short baseAmount = baseAmount;
    public float amountIncreaseEachLevel = amountIncreaseEachLevel;
    public IncrementalShortByLevel[]? amountIncreaseEachLevelByLevels;

    /// <summary>
    /// Truncates only the finished sum: 10 +2.5 gives 12 at level 2 but 15 at level 3, not 14.
    /// </summary>
    public readonly short GetAmount(int level) =>
        (short)(int)LevelSum.At((float)baseAmount, amountIncreaseEachLevel, amountIncreaseEachLevelByLevels, level);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out IncrementalShort result)
    {
        Span<float> start = stackalloc float[1];
        Span<float> increase = stackalloc float[1];
        var isRead = LevelText.TryRead(text, start, increase);
        result = new IncrementalShort((short)start[0], increase[0]);
        return isRead;
    }

    public static IncrementalShort Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var result) ? result : throw new FormatException($"'{text}' is no amount: write 10 or 10 +2");
}
