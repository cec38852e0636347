using Engine.Net;

namespace Torvane;

public partial struct RequestAcceptPartyInvitationMessage : INetRecord
{
    public int partyId;
    public string inviterId;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(partyId);
        writer.WriteString(inviterId);
    }

    public void Deserialize(NetReader reader)
    {
        partyId = reader.ReadPackedInt();
        inviterId = reader.ReadString();
    }
}

public partial class ResponseAcceptPartyInvitationMessage : ResponseMessage;
