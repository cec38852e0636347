/*
 * Carries a cash amount over the network as one int, written and read alike.
 */
using Engine.Net;

namespace Torvane;

public partial struct CashResp : INetRecord
{
    public int Cash { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteInt(Cash);
    }

    public void Deserialize(NetReader reader)
    {
        Cash = reader.ReadInt();
    }
}
