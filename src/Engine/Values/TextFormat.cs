using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Numbers and texts as the player reads them. Halves are rounded away from zero, so 12.5 without decimals is "13"; the
/// runtime's own formatting of floats makes it "12". What programs read, on the wire and in files, is written with
/// <see cref="CultureInfo.InvariantCulture"/> instead.
/// </summary>
public static class TextFormat
{
    private const double LargestDecimal = 7.9e28;

    /// <summary>What parts thousands and decimals in the player's language.</summary>
    public static NumberFormatInfo Signs { get; private set; } = NumberFormatInfo.InvariantInfo;

    /// <summary>What is seen between the two ends of a range, which are written as "5~8".</summary>
    public static char RangeSign { get; private set; } = '~';

    public static void SetSigns(string thousands, string decimals, char range = '~') =>
        (Signs, RangeSign) = (new NumberFormatInfo { NumberGroupSeparator = thousands, NumberDecimalSeparator = decimals }, range);

    /// <summary>
    /// Fills {0}, {1:N0} and the like. Texts come from translators, so a place that can't be filled stays as it is
    /// written.
    /// </summary>
    public static string Format(string? text, params ReadOnlySpan<object?> values)
    {
        if (string.IsNullOrEmpty(text) || text.AsSpan().IndexOfAny('{', '}') < 0)
            return text ?? "";
        var result = new StringBuilder(text.Length + 16);
        for (var i = 0; i < text.Length; i++)
        {
            var sign = text[i];
            if (sign is '{' or '}' && i + 1 < text.Length && text[i + 1] == sign)
                i++; // a doubled bracket stands for itself
            else if (sign == '{' && TryFill(result, text.AsSpan(i + 1), values, out var length))
            {
                i += length;
                continue;
            }
            result.Append(sign);
        }
        return result.ToString();
    }

    // Without it, whole numbers would go through the few digits of a float.
    public static string Number(long value, string format) => Write(value, format);

    /// <param name="signs">Those of the player's language if there are none.</param>
    public static string Number(float value, string format, IFormatProvider? signs = null) =>
        FitsDecimal(value, format) ? Write((decimal)(double)value, format, signs) : Write(value, format, signs);

    public static string Number(double value, string format) =>
        FitsDecimal(value, format) ? Write((decimal)value, format) : Write(value, format);

    public static string Number(decimal value, string format) => Write(value, format);

    /// <summary>A number that was written for the player.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out decimal number) => decimal.TryParse(text, NumberStyles.Number, Signs, out number);

    /// <summary>Only decimals round halves away from zero; they have no very large numbers and no shortest form.</summary>
    private static bool FitsDecimal(double value, string format) =>
        Math.Abs(value) < LargestDecimal && format.Length > 0 && format[0] is not ('R' or 'r' or 'G' or 'g' or 'E' or 'e');

    private static bool TryFill(StringBuilder result, ReadOnlySpan<char> text, ReadOnlySpan<object?> values, out int length)
    {
        length = text.IndexOf('}') + 1;
        if (length == 0)
            return false;
        var place = text[..(length - 1)];
        var colon = place.IndexOf(':');
        var format = colon < 0 ? "" : place[(colon + 1)..].ToString();
        if (colon >= 0)
            place = place[..colon];
        if (!int.TryParse(place, NumberStyles.None, CultureInfo.InvariantCulture, out var index) || index >= values.Length)
            return false;
        result.Append(values[index] switch
        {
            null => "",
            string word => word,
            float number => Number(number, format),
            double number => Number(number, format),
            IFormattable value => Write(value, format),
            var other => other.ToString(),
        });
        return true;
    }

    private static string Write(IFormattable value, string format, IFormatProvider? signs = null)
    {
        try
        {
            return value.ToString(format, signs ?? Signs);
        }
        catch (FormatException)
        {
            return value.ToString(null, signs ?? Signs);
        }
    }
}
