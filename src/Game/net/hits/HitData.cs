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
}
