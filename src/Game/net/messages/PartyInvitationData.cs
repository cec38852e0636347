/*
 * Carries an invitation to a party, with the inviter and the party's two sharing rules. Serialize
 * and Deserialize must keep the same order.
 */
using Engine.Net;

namespace Torvane;

public partial struct PartyInvitationData : INetRecord
{
    public string InviterId { get; set; }
    public string InviterName { get; set; }
    public int InviterLevel { get; set; }
    public int PartyId { get; set; }
    public bool ShareExp { get; set; }
    public bool ShareItem { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(InviterId);
        writer.WriteString(InviterName);
        writer.WritePackedInt(InviterLevel);
        writer.WritePackedInt(PartyId);
        // Two bools look alike in the stream: swapped on one side only, they would exchange the
        // sharing of experience and items without an error.
        writer.WriteBool(ShareExp);
        writer.WriteBool(ShareItem);
    }

    public void Deserialize(NetReader reader)
    {
        InviterId = reader.ReadString();
        InviterName = reader.ReadString();
        InviterLevel = reader.ReadPackedInt();
        PartyId = reader.ReadPackedInt();
        ShareExp = reader.ReadBool();
        ShareItem = reader.ReadBool();
    }
}
