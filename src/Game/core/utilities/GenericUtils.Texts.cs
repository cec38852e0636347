/*
 * Writes signed numbers and time spans as text, and joins paths to an address. GetPrettyDate picks
 * a unit by the size of the span and hands the wording to its local Say, which translates first
 * and fills in the number after. The bonus strings add only the plus sign and leave the digits to
 * TextFormat. No state is kept between calls.
 */
namespace Torvane;

public static partial class GenericUtils
{
    /// <summary>
    /// Without the cast the call would bind to this same overload and never end.
    /// </summary>
    public static string ToBonusString(this short value, string format) => ((int)value).ToBonusString(format);

    /// <summary>
    /// Zero gets the plus as well; a negative number gets no prefix here.
    /// </summary>
    public static string ToBonusString(this int value, string format) => (value >= 0 ? "+" : "") + TextFormat.Number(value, format);

    public static string ToBonusString(this float value, string format) => (value >= 0 ? "+" : "") + TextFormat.Number(value, format);

    /// <summary>How long ago, or how far off.</summary>
    public static string GetPrettyDate(this TimeSpan span, bool future = false)
    {
        // The casts cut towards zero: 59 days are 1 month, and 23 hours are 0 days.
        var months = (int)(span.TotalDays / 30);
        var days = (int)span.TotalDays;
        var seconds = (int)span.TotalSeconds;
        // Seconds decide only when the whole days are 0. Weeks, minutes and hours round up: 8 days
        // are 2 weeks, 121 seconds are 3 minutes. From 360 days on, months reach 12 and the
        // unknown title is shown.
        return days switch
        {
            < 0 => LanguageManager.GetUnknowTitle(),
            1 => LanguageManager.Translate(future ? "Tomorrow" : "Yesterday"),
            > 1 and < 7 => Say("{0} Days", days),
            >= 7 and < 30 => Say("{0} Weeks", Numbers.CeilToInt(days / 7f)),
            >= 30 => months > 11 ? LanguageManager.GetUnknowTitle() : Say("{0} Months", months),
            _ => seconds switch
            {
                < 60 => Say("a few seconds", seconds),
                < 120 => Say("1 Minute", 1),
                < 3600 => Say("{0} Minutes", Numbers.CeilToInt(seconds / 60f)),
                < 7200 => Say("1 Hour", 1),
                _ => Say("{0} Hours", Numbers.CeilToInt(seconds / 3600f)),
            },
        };

        // The tense is part of the translation key: three past days look up "{0} Days ago", three
        // future ones "{0} Days", so both need an entry.
        string Say(string text, int number) => TextFormat.Format(LanguageManager.Translate(future ? text : $"{text} ago"), number);
    }

    /// <summary>
    /// Trimming both sides leaves one slash at each joint: "a/" and "/b" give "a/b". Without paths
    /// the address stays as it is.
    /// </summary>
    public static Uri Append(this Uri uri, params string[] paths) =>
        new(paths.Aggregate(uri.AbsoluteUri, (joined, path) => $"{joined.TrimEnd('/')}/{path.TrimStart('/')}"));
}
