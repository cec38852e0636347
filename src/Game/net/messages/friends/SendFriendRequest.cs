using Engine.Net;

namespace Torvane;

public partial struct RequestSendFriendRequestMessage : INetRecord
{
    public string requesteeId;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(requesteeId);

    public void Deserialize(NetReader reader) => requesteeId = reader.ReadString();
}

public partial class ResponseSendFriendRequestMessage : ResponseMessage;
