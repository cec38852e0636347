using Engine;

namespace Client;

/// <summary>Moves the program's clock, so that a timed event can be tried at any time.</summary>
internal sealed class EventClock : Component
{
    /// <summary>Of the event clock.</summary>
    [Authored] private DayOfWeek day = DayOfWeek.Wednesday;

    [Authored] private int hour;
    [Authored] private int minute;

    protected override void OnCreated()
    {
        var now = Time.EventNow;
        Time.Provider = new Moved(now.Date.AddDays((day - now.DayOfWeek + 7) % 7).AddHours(hour).AddMinutes(minute) - now);
    }

    private sealed class Moved(TimeSpan offset) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + offset;
    }
}
