namespace Torvane;

/// <summary>The time of day, in hours from 0 up to 24.</summary>
public abstract partial class BaseDayNightTimeUpdater : Definition
{
    public float TimeOfDay { get; protected set; }

    /// <summary>When a server starts.</summary>
    public abstract void InitTimeOfDay(BaseGameNetworkManager manager);

    /// <summary>Each frame, on servers and clients.</summary>
    public abstract void UpdateTimeOfDay(float deltaTime);

    public virtual void SetTimeOfDay(float timeOfDay) => TimeOfDay = timeOfDay;
}
