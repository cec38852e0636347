using Engine.Net;

namespace Torvane;

public partial struct RequestRespawnMessage : INetRecord
{
    public int option;

    public readonly void Serialize(NetWriter writer) => writer.WritePackedInt(option);

    public void Deserialize(NetReader reader) => option = reader.ReadPackedInt();
}

public partial class ResponseRespawnMessage : ResponseMessage;
