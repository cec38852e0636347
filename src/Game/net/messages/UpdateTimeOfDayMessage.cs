using Engine.Net;

namespace Torvane;

public partial struct UpdateTimeOfDayMessage : INetRecord
{
    /// <summary>Hours.</summary>
    public float timeOfDay;
}
