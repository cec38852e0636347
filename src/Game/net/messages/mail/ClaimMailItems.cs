using Engine.Net;

namespace Torvane;

public partial struct RequestClaimMailItemsMessage : INetRecord
{
    public string id;

    public readonly void Serialize(NetWriter writer) => writer.WriteString(id);

    public void Deserialize(NetReader reader) => id = reader.ReadString();
}

public partial class ResponseClaimMailItemsMessage : ResponseMessage;
