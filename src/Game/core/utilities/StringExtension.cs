/*
 * Text helpers: colour tags, line breaks, parsing, and short numbers with a unit letter. The
 * number overloads all lead to the private InSIUnit, which scales the value and leaves the digits
 * to the formatter it is given; ConvertSIUnitToValue goes the other way. Both rely on the order of
 * Magnitudes, where a letter's index is its power of 1000. The two patterns at the end serve the
 * splitting and line-break methods.
 */
using System.Text.RegularExpressions;

namespace Torvane;

public static partial class StringExtension
{
    // Thousands, millions, and so on.
    private const string Magnitudes = " KMBtqQsSondUDT";

    /// <summary>
    /// Alpha is left out: the tag carries two hex digits each for red, green and blue.
    /// </summary>
    public static string InColor(this string message, Colour colour) =>
        $"<color=#{ToByte(colour.R):X2}{ToByte(colour.G):X2}{ToByte(colour.B):X2}>{message}</color>";

    /// <summary>The colour holds until the end of the text.</summary>
    public static string InColor(this string message, string? colour) => string.IsNullOrEmpty(colour) ? "" : $"<color=#{colour}>{message}";

    /// <summary>
    /// "True" in green or "False" in red.
    /// </summary>
    public static string ToColorString(this bool flag) => flag.ToString().InColor(flag ? new Colour(0, 1, 0) : new Colour(1, 0, 0));

    /// <summary>Name, comparison and number of each condition.</summary>
    public static string[] RegexSplit(this string conditions) => [.. Condition().Split(conditions).Where(part => part.Length > 0)];

    /// <summary>A is 0.</summary>
    public static int AlphabetToNumber(this char letter) => char.ToUpperInvariant(letter) - 'A';

    /// <summary>
    /// Joins the lines without a space: "a", a break and "b" give "ab", where ToLine gives "a b".
    /// </summary>
    public static string CleanNewline(this string text) => LineBreaks().Replace(text, "");

    /// <summary>On one line, and cut off where it's too long.</summary>
    public static string ToLine(this string text, int mostLetters)
    {
        // mostLetters must be at least 1. If the last kept character is the first half of a
        // surrogate pair, it is dropped too, so that no half character remains.
        if (text.Length > mostLetters)
            text = text[..(char.IsHighSurrogate(text[mostLetters - 1]) ? mostLetters - 1 : mostLetters)];
        // A run of breaks becomes one space, so the text can't grow past the limit again.
        return LineBreaks().Replace(text, " ");
    }

    /// <summary>
    /// Takes "true" and "false" in any case; other text throws.
    /// </summary>
    public static bool ParseBool(this string text) => bool.Parse(text);

    public static int ParseInt(this string text) => int.Parse(text, TextFormat.Signs);

    public static float ParseFloat(this string text) => float.Parse(text, TextFormat.Signs);

    /// <summary>In whatever case the name is written.</summary>
    public static T ParseEnum<T>(this string text) where T : struct, Enum => Enum.Parse<T>(text, ignoreCase: true);

    /// <summary>The place for fonts that can't put Thai marks above each other. Ours can.</summary>
    public static string InAdjustThaiFont(this string text) => text;

    /// <summary>1234567 becomes 1.23M.</summary>
    public static string InSIUnitWithTwoDecimalFormat(this double value) => InSIUnit(value, InTwoDecimalFormat);

    /// <summary>
    /// The cast selects the double overload here and below; without it the call would come back to
    /// itself.
    /// </summary>
    public static string InSIUnitWithTwoDecimalFormat(this decimal value) => InSIUnitWithTwoDecimalFormat((double)value);

    public static string InSIUnitWithTwoDecimalFormat(this float value) => InSIUnitWithTwoDecimalFormat((double)value);

    public static string InSIUnitWithTwoDecimalFormat(this int value) => InSIUnitWithTwoDecimalFormat((double)value);

    public static string InSIUnitWithTwoDecimalFormat(this long value) => InSIUnitWithTwoDecimalFormat((double)value);

    public static string InSIUnit(this double value) => InSIUnit(value, scaled => TextFormat.Number(scaled, ""));

    public static double ConvertSIUnitToValue(this string text)
    {
        // The case of the letter matters, as q and Q stand at different places. "1.5K" finds index
        // 1 and gives 1.5 * 1000 = 1500. Empty text and unknown endings throw, and so does a bare
        // number, unless a space follows it, which is index 0.
        var magnitude = text.Length > 0 ? Magnitudes.IndexOf(text[^1]) : -1;
        return magnitude < 0 ? throw new FormatException($"'{text}' has no unit") : double.Parse(text[..^1], TextFormat.Signs) * Math.Pow(1000, magnitude);
    }

    public static string InTwoDecimalFormat(this double value) => TextFormat.Number(value, "#,0.##");

    private static string InSIUnit(double value, Func<double, string> format)
    {
        var magnitude = 0;
        // Stops at the last letter, so larger values just get more digits before it. 1500000
        // passes 1000 and 1000000, ends at index 2 and gives 1.5 with M.
        while (magnitude < Magnitudes.Length - 1 && value >= Math.Pow(1000, magnitude + 1))
            magnitude++;
        // Below 1000 the letter is the space at index 0, which Trim takes away.
        return (format(value / Math.Pow(1000, magnitude)) + Magnitudes[magnitude]).Trim();
    }

    /// <summary>
    /// Clamping keeps the result within 0 to 255; a channel of 1.5 would otherwise need three hex
    /// digits and spoil the tag.
    /// </summary>
    private static int ToByte(float channel) => Numbers.RoundToInt(Math.Clamp(channel, 0, 1) * 255);

    /// <summary>
    /// Split also returns what the groups caught, which is how the parts survive: "a&gt;=10b&lt;5"
    /// gives a, &gt;=, 10, b, &lt;, 5 once RegexSplit has dropped the empty pieces.
    /// </summary>
    [GeneratedRegex("(.*?)([=><]+)([0-9]+)")]
    private static partial Regex Condition();

    [GeneratedRegex("[\n\v\f\r\u2028\u2029\u0085]+")]
    private static partial Regex LineBreaks();
}
