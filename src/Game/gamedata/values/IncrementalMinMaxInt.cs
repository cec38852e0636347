/*
 * Holds a range of whole numbers whose ends may grow by fractions. The sum is made on a float
 * range and cut to whole numbers at the end; the text form is the same as for a float range.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial struct IncrementalMinMaxInt(MinMaxInt baseAmount, MinMaxFloat amountIncreaseEachLevel = default) : IParsable<IncrementalMinMaxInt>
{
    public MinMaxInt baseAmount = baseAmount;
    public MinMaxFloat amountIncreaseEachLevel = amountIncreaseEachLevel;
    public IncrementalMinMaxIntByLevel[]? amountIncreaseEachLevelByLevels;

    public readonly MinMaxInt GetAmount(int level)
    {
        // Widened to floats so that the base has the same type as the increases, as LevelSum
        // needs.
        var start = new MinMaxFloat(baseAmount.min, baseAmount.max);
        var sum = LevelSum.At(start, amountIncreaseEachLevel, amountIncreaseEachLevelByLevels, level);
        // Each end is cut toward zero on its own: a sum of 10.5 to 13.8 gives 10 to 13.
        return new MinMaxInt((int)sum.min, (int)sum.max);
    }

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out IncrementalMinMaxInt result)
    {
        Span<float> start = stackalloc float[2];
        Span<float> increase = stackalloc float[2];
        var isRead = LevelText.TryRead(text, start, increase);
        // The starting ends lose their fractions here, while the increases keep theirs for
        // GetAmount.
        result = new IncrementalMinMaxInt(new MinMaxInt((int)start[0], (int)start[1]), new MinMaxFloat(increase[0], increase[1]));
        return isRead;
    }

    public static IncrementalMinMaxInt Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var result) ? result : throw new FormatException($"'{text}' is no range: write 10 12 or 10 12 +1 2");
}
