namespace Torvane;

/// <summary>Days that are shorter than real ones and follow the wall clock, so that all servers agree.</summary>
public partial class DefaultDayNightTimeUpdater : BaseDayNightTimeUpdater
{
    public float secondsToOneDay = 900;

    /// <summary>The hour in the game when it is midnight at the server.</summary>
    public int startHourOfDay = 12;

    private float SecondsToOneHour => secondsToOneDay / 24;

    public override void InitTimeOfDay(BaseGameNetworkManager manager)
    {
        var sinceMidnight = Time.Provider.GetLocalNow().TimeOfDay.TotalSeconds;
        TimeOfDay = ((float)(sinceMidnight / SecondsToOneHour) % 24 + startHourOfDay) % 24;
    }

    public override void UpdateTimeOfDay(float deltaTime) => TimeOfDay = (TimeOfDay + Time.Delta / SecondsToOneHour) % 24;
}
