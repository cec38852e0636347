using Engine.Net;

namespace Torvane;

public partial struct RequestCreateGuildMessage : INetRecord
{
    public string guildName;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(guildName);

    public void Deserialize(NetReader reader) => guildName = reader.ReadString();
}

public partial class ResponseCreateGuildMessage : ResponseMessage;
