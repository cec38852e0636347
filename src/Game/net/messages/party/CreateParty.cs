using Engine.Net;

namespace Torvane;

public partial struct RequestCreatePartyMessage : INetRecord
{
    public bool shareExp;
    public bool shareItem;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteBool(shareExp);
        writer.WriteBool(shareItem);
    }

    public void Deserialize(NetReader reader)
    {
        shareExp = reader.ReadBool();
        shareItem = reader.ReadBool();
    }
}

public partial class ResponseCreatePartyMessage : ResponseMessage;
