namespace Torvane;

/// <summary>How long something takes, in its two largest units: "1d 2h".</summary>
internal static class ShortTime
{
    public static string Tell(TimeSpan time) =>
        time.Days >= 1 ? Write("{0}d {1}h", time.Days, time.Hours)
        : time.Hours >= 1 ? Write("{0}h {1}m", time.Hours, time.Minutes)
        : time.Minutes >= 1 ? Write("{0}m {1}s", time.Minutes, time.Seconds)
        : $"{time.Seconds}s";

    private static string Write(string format, int large, int small) => TextFormat.Format(LanguageManager.Translate(format), large, small);
}
