using Engine.Net;

namespace Torvane;

public partial struct RequestChangeGuildMessageMessage : INetRecord
{
    public string message;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(message);

    public void Deserialize(NetReader reader) => message = reader.ReadString();
}

public partial class ResponseChangeGuildMessageMessage : ResponseMessage;
