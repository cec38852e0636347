namespace QEL;

/// <summary>The clock by which events are held: seven hours ahead of UTC, everywhere and all year.</summary>
public static partial class DateTimeHelper
{
    public static DateTime BangkokTimeNow => Time.EventNow;

    /// <summary>The next such hour; the one that has begun is over.</summary>
    public static DateTime GetNextWeekdayAtHour(DayOfWeek dayOfWeek, int hour)
    {
        var now = BangkokTimeNow;
        var days = (dayOfWeek - now.DayOfWeek + 7) % 7;
        if (days == 0 && now.Hour >= hour)
            days = 7;
        return now.Date.AddDays(days).AddHours(hour);
    }
}
