using Engine.Net;

namespace Torvane;

public partial struct RequestKickMemberFromPartyMessage : INetRecord
{
    public string memberId;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(memberId);

    public void Deserialize(NetReader reader) => memberId = reader.ReadString();
}

public partial class ResponseKickMemberFromPartyMessage : ResponseMessage;
