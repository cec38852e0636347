using Engine.Net;

namespace Torvane;

public partial struct RequestSellItemMessage : INetRecord
{
    public int index;
    public int amount;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(index);
        writer.WritePackedInt(amount);
    }

    public void Deserialize(NetReader reader)
    {
        index = reader.ReadPackedInt();
        amount = reader.ReadPackedInt();
    }
}

public partial class ResponseSellItemMessage : ResponseMessage;
