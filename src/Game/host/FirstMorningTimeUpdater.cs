using Torvane;

namespace Brevant;

/// <summary>Follows the wall clock, but whoever sets out for the first time does so in the morning, and knows his way about before it's dark.</summary>
public sealed class FirstMorningTimeUpdater : DefaultDayNightTimeUpdater
{
    public float firstHour = 7.5f;
    public float firstNight = 19.5f;
    public float secondsToFirstNight = 1050;

    private bool isFirstDay;

    public override void InitTimeOfDay(BaseGameNetworkManager manager)
    {
        base.InitTimeOfDay(manager);
        isFirstDay = manager is LanRpgNetworkManager { selectedCharacter.Level: 1 };
        if (isFirstDay)
            SetTimeOfDay(firstHour);
    }

    public override void UpdateTimeOfDay(float deltaTime)
    {
        isFirstDay &= TimeOfDay >= firstHour && TimeOfDay < firstNight;
        if (isFirstDay)
            TimeOfDay += Time.Delta * (firstNight - firstHour) / secondsToFirstNight;
        else
            base.UpdateTimeOfDay(deltaTime);
    }
}
