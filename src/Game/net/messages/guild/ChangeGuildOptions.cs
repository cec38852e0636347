using Engine.Net;

namespace Torvane;

public partial struct RequestChangeGuildOptionsMessage : INetRecord
{
    public string options;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(options);

    public void Deserialize(NetReader reader) => options = reader.ReadString();
}

public partial class ResponseChangeGuildOptionsMessage : ResponseMessage;
