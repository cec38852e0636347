using Torvane;

namespace Brevant;

/// <summary>Follows the wall clock, but whoever sets out for the first time does so in the morning.</summary>
public sealed class FirstMorningTimeUpdater : DefaultDayNightTimeUpdater
{
    public float firstHour = 7.5f;

    public override void InitTimeOfDay(BaseGameNetworkManager manager)
    {
        base.InitTimeOfDay(manager);
        if (manager is LanRpgNetworkManager { selectedCharacter: { Level: 1, Exp: 0 } })
            SetTimeOfDay(firstHour);
    }
}
