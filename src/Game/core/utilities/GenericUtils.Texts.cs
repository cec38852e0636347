namespace Torvane;

public static partial class GenericUtils
{
    public static string ToBonusString(this short value, string format) => ((int)value).ToBonusString(format);

    public static string ToBonusString(this int value, string format) => (value >= 0 ? "+" : "") + value.ToString(format);

    public static string ToBonusString(this float value, string format) => (value >= 0 ? "+" : "") + TextFormat.Number(value, format);

    /// <summary>How long ago, or how far off, in English.</summary>
    public static string GetPrettyDate(this TimeSpan span, bool future = false)
    {
        var months = (int)(span.TotalDays / 30);
        var days = (int)span.TotalDays;
        var seconds = (int)span.TotalSeconds;
        var ago = future ? "" : " ago";
        return days switch
        {
            < 0 => "Unknow",
            1 => future ? "Tomorrow" : "Yesterday",
            > 1 and < 7 => $"{days} Days{ago}",
            >= 7 and < 30 => $"{Numbers.CeilToInt(days / 7f)} Weeks{ago}",
            >= 30 => months > 11 ? "Unknow" : $"{months} Months{ago}",
            _ => seconds switch
            {
                < 60 => $"a few seconds{ago}",
                < 120 => $"1 Minute{ago}",
                < 3600 => $"{Numbers.CeilToInt(seconds / 60f)} Minutes{ago}",
                < 7200 => $"1 Hour{ago}",
                _ => $"{Numbers.CeilToInt(seconds / 3600f)} Hours{ago}",
            },
        };
    }

    public static Uri Append(this Uri uri, params string[] paths) =>
        new(paths.Aggregate(uri.AbsoluteUri, (joined, path) => $"{joined.TrimEnd('/')}/{path.TrimStart('/')}"));
}
