/*
 * Carries a user id and a change amount over the network; writing and reading must keep the same
 * order, the id first.
 */
using Engine.Net;

namespace Torvane;

public partial struct ChangeVipExpReq : INetRecord
{
    public string? UserId { get; set; }

    public int ChangeAmount { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(UserId);
        writer.WriteInt(ChangeAmount);
    }

    public void Deserialize(NetReader reader)
    {
        UserId = reader.ReadString();
        ChangeAmount = reader.ReadInt();
    }
}
