using Engine.Net;

namespace Torvane;

/// <summary>One hit as the attacker's client saw it.</summary>
public partial struct HitData : INetRecord
{
    public byte TriggerIndex;
    public byte SpreadIndex;
    public uint ObjectId;
    public byte HitBoxIndex;
    public Vector3 HitPoint;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte(TriggerIndex);
        writer.WriteByte(SpreadIndex);
        writer.WritePackedUInt(ObjectId);
        writer.WriteByte(HitBoxIndex);
        writer.WriteVector3(HitPoint);
    }

    public void Deserialize(NetReader reader)
    {
        TriggerIndex = reader.ReadByte();
        SpreadIndex = reader.ReadByte();
        ObjectId = reader.ReadPackedUInt();
        HitBoxIndex = reader.ReadByte();
        HitPoint = reader.ReadVector3();
    }
}
