/*
 * Keeps four side distances and converts them to and from text. Parse leans on TryParse and throws
 * where that returns false, while ToString writes the four-number form, so finite margins can be
 * read back.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Engine.Widgets;

/// <summary>Room at the four sides. Written as one number, as "sides ends" or as "left top right bottom".</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom) : IParsable<Margins>
{
    public Margins(float all) : this(all, all, all, all) { }

    public Vector2 Size => new(Left + Right, Top + Bottom);

    public static Margins Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var read) ? read : throw new FormatException($"'{text}' is neither 1, 2 nor 4 numbers");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Margins result)
    {
        result = default;
        // Null counts as empty text, and repeated spaces leave no empty words.
        var words = (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            // The provider is ignored, so a decimal point reads alike in any culture. NaN and
            // infinity would parse, hence the second test.
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]) || !float.IsFinite(numbers[i]))
                return false;
        }
        // "4 8" gives 4 left and right, 8 top and bottom.
        result = numbers switch
        {
            [var all] => new Margins(all),
            [var sides, var ends] => new Margins(sides, ends, sides, ends),
            [var left, var top, var right, var bottom] => new Margins(left, top, right, bottom),
            _ => default,
        };
        // No numbers, three or more than four fail, with the result left at zero.
        return numbers.Length is 1 or 2 or 4;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Left} {Top} {Right} {Bottom}");
}
