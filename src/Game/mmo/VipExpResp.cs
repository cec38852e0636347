/*
 * Carries a VIP experience value over the network as one int, written and read alike.
 */
using Engine.Net;

namespace Torvane;

public partial struct VipExpResp : INetRecord
{
    public int VipExp { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteInt(VipExp);
    }

    public void Deserialize(NetReader reader)
    {
        VipExp = reader.ReadInt();
    }
}
