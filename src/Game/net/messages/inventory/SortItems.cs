using Engine.Net;

namespace Torvane;

public partial struct RequestSortItemsMessage : INetRecord
{
    public bool asc;

    public readonly void Serialize(NetWriter writer) => writer.WriteBool(asc);

    public void Deserialize(NetReader reader) => asc = reader.ReadBool();
}

public partial class ResponseSortItemsMessage : ResponseMessage;
