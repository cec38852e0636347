namespace Screens;

/// <summary>It is whatever hour somebody has set, however long a picture takes.</summary>
internal sealed class StillClock : BaseDayNightTimeUpdater
{
    public override void InitTimeOfDay(BaseGameNetworkManager manager)
    {
    }

    public override void UpdateTimeOfDay(float deltaTime)
    {
    }
}
