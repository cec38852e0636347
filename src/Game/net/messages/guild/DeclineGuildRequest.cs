using Engine.Net;

namespace Torvane;

public partial struct RequestDeclineGuildRequestMessage : INetRecord
{
    public string requesterId;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(requesterId);

    public void Deserialize(NetReader reader) => requesterId = reader.ReadString();
}

public partial class ResponseDeclineGuildRequestMessage : ResponseMessage;
