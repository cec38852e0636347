using Engine.Net;

namespace Torvane;

public partial struct RequestChangeGuildAutoAcceptRequestsMessage : INetRecord
{
    public bool autoAcceptRequests;

    public readonly void Serialize(NetWriter writer) => writer.WriteBool(autoAcceptRequests);

    public void Deserialize(NetReader reader) => autoAcceptRequests = reader.ReadBool();
}

public partial class ResponseChangeGuildAutoAcceptRequestsMessage : ResponseMessage;
