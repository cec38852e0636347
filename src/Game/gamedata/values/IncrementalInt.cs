/*
 * Holds a whole amount whose increase per level may be a fraction. LevelSum adds up in floating
 * point, and only the finished sum is cut to a whole number, so small increases aren't lost on the
 * way.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial struct IncrementalInt(int baseAmount, float amountIncreaseEachLevel = 0) : IParsable<IncrementalInt>
{
    public int baseAmount = baseAmount;
    public float amountIncreaseEachLevel = amountIncreaseEachLevel;
    public IncrementalIntByLevel[]? amountIncreaseEachLevelByLevels;

    /// <summary>
    /// The cast cuts toward zero and doesn't round: a sum of 2.9 gives 2.
    /// </summary>
    public readonly int GetAmount(int level) =>
        (int)LevelSum.At((float)baseAmount, amountIncreaseEachLevel, amountIncreaseEachLevelByLevels, level);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out IncrementalInt result)
    {
        Span<float> start = stackalloc float[1];
        Span<float> increase = stackalloc float[1];
        var isRead = LevelText.TryRead(text, start, increase);
        // Only the start is cut to a whole number; the increase keeps its fraction, so 10 +0.5
        // stays 10 and 0.5.
        result = new IncrementalInt((int)start[0], increase[0]);
        return isRead;
    }

    public static IncrementalInt Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var result) ? result : throw new FormatException($"'{text}' is no amount: write 10 or 10 +2");
}
