/*
 * Holds a range whose two ends grow with the level, each by its own increase. GetAmount leaves the
 * sum to LevelSum, and the text form, such as 10 12 +1 2, is read through LevelText.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial struct IncrementalMinMaxFloat(MinMaxFloat baseAmount, MinMaxFloat amountIncreaseEachLevel = default) : IParsable<IncrementalMinMaxFloat>
{
    public MinMaxFloat baseAmount = baseAmount;
    public MinMaxFloat amountIncreaseEachLevel = amountIncreaseEachLevel;
    public IncrementalMinMaxFloatByLevel[]? amountIncreaseEachLevelByLevels;

    public readonly MinMaxFloat GetAmount(int level) =>
        LevelSum.At(baseAmount, amountIncreaseEachLevel, amountIncreaseEachLevelByLevels, level);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out IncrementalMinMaxFloat result)
    {
        // Two slots each, for the low and the high end: 10 12 +1 2 gives the range 10 to 12, with
        // 1 more at the low end and 2 more at the high end per increase.
        Span<float> start = stackalloc float[2];
        Span<float> increase = stackalloc float[2];
        var isRead = LevelText.TryRead(text, start, increase);
        result = new IncrementalMinMaxFloat(new MinMaxFloat(start[0], start[1]), new MinMaxFloat(increase[0], increase[1]));
        return isRead;
    }

    public static IncrementalMinMaxFloat Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var result) ? result : throw new FormatException($"'{text}' is no range: write 10 12 or 10 12 +1 2");
}
