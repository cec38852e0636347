namespace Torvane;

/// <summary>For whatever goes by the hours of the day, from 0 to 24.</summary>
internal static class DayHours
{
    /// <summary>Noon where no time passes.</summary>
    public static float Now(SampleDayNightTimeApplyer? day) => day.Exists() ? day.timeOfDayPercent * 24 : 12;

    public static float Until(float hour, float now) => (hour - now + 24) % 24;

    /// <summary>Over midnight if the first is the later one.</summary>
    public static bool IsBetween(float hour, float from, float to) => to - from >= 24 || (hour - from + 24) % 24 < (to - from + 24) % 24;
}
