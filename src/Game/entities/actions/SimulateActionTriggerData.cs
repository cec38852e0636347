using Engine.Net;

namespace Torvane;

/// <summary>The owner of a character tells the others that its attack or skill has reached a trigger point.</summary>
public partial struct SimulateActionTriggerData : INetRecord
{
    public int simulateSeed;
    public byte triggerIndex;
    public AimPosition aimPosition;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(simulateSeed);
        writer.WriteByte(triggerIndex);
        writer.WriteRecord(aimPosition);
    }

    public void Deserialize(NetReader reader)
    {
        simulateSeed = reader.ReadPackedInt();
        triggerIndex = reader.ReadByte();
        aimPosition = reader.ReadRecord<AimPosition>();
    }
}
