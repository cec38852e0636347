using Engine.Net;

namespace Torvane;

public partial struct RequestSendGuildInvitationMessage : INetRecord
{
    public string inviteeId;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(inviteeId);

    public void Deserialize(NetReader reader) => inviteeId = reader.ReadString();
}

public partial class ResponseSendGuildInvitationMessage : ResponseMessage;
