/*
 * Holds an amount that grows with the level and can be read from text such as 10 +2. GetAmount
 * hands the base, the steady increase and the optional increases by level to LevelSum, while
 * parsing leaves the splitting of the text to LevelText.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial struct IncrementalFloat(float baseAmount, float amountIncreaseEachLevel = 0) : IParsable<IncrementalFloat>
{
    public float baseAmount = baseAmount;
    public float amountIncreaseEachLevel = amountIncreaseEachLevel;
    public IncrementalFloatByLevel[]? amountIncreaseEachLevelByLevels;

    public readonly float GetAmount(int level) =>
        LevelSum.At(baseAmount, amountIncreaseEachLevel, amountIncreaseEachLevelByLevels, level);

    /// <summary>
    /// One slot each for start and increase: 10 +2 gives a base of 10 and an increase of 2. The
    /// increases by level can't be written as text and stay null.
    /// </summary>
    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out IncrementalFloat result)
    {
        Span<float> start = stackalloc float[1];
        Span<float> increase = stackalloc float[1];
        var isRead = LevelText.TryRead(text, start, increase);
        result = new IncrementalFloat(start[0], increase[0]);
        return isRead;
    }

    public static IncrementalFloat Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var result) ? result : throw new FormatException($"'{text}' is no amount: write 10 or 10 +2");
}
