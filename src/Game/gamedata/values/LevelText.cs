/*
 * Splits a text at its first plus into start values and increases, and fills the caller's spans,
 * whose length says how many numbers are wanted.
 */
using System.Globalization;

namespace Torvane;

/// <summary>How values that grow are written: "10", "10 +2", and with two ends "10 12", "10 12 +1 2".</summary>
internal static class LevelText
{
    public static bool TryRead(string? text, Span<float> start, Span<float> increase)
    {
        var parts = (text ?? "").Split('+', 2, StringSplitOptions.TrimEntries);
        // Without a plus the increase stays zero. A lone plus at the end fails, since its second
        // part has no words; "10 +-2" shrinks by 2.
        increase.Clear();
        return TryRead(parts[0], start) && (parts.Length == 1 || TryRead(parts[1], increase));
    }

    /// <summary>One number stands for all.</summary>
    private static bool TryRead(string text, Span<float> numbers)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length != numbers.Length && words.Length != 1)
            return false;
        for (var i = 0; i < numbers.Length; i++)
        {
            if (!float.TryParse(words[Math.Min(i, words.Length - 1)], CultureInfo.InvariantCulture, out numbers[i]))
                return false;
        }
        return true;
    }
}
