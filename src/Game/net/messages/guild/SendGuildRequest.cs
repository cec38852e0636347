using Engine.Net;

namespace Torvane;

public partial struct RequestSendGuildRequestMessage : INetRecord
{
    public int guildId;

    public readonly void Serialize(NetWriter writer) => writer.WritePackedInt(guildId);

    public void Deserialize(NetReader reader) => guildId = reader.ReadPackedInt();
}

public partial class ResponseSendGuildRequestMessage : ResponseMessage;
