using Engine.Net;

namespace Torvane;

public partial struct UpdateTimeOfDayMessage : INetRecord
{
    /// <summary>Hours.</summary>
    public float timeOfDay;

    public readonly void Serialize(NetWriter writer) => writer.WriteFloat(timeOfDay);

    public void Deserialize(NetReader reader) => timeOfDay = reader.ReadFloat();
}
