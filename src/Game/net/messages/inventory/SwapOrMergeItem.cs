using Engine.Net;

namespace Torvane;

public partial struct RequestSwapOrMergeItemMessage : INetRecord
{
    public int fromIndex;
    public int toIndex;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(fromIndex);
        writer.WritePackedInt(toIndex);
    }

    public void Deserialize(NetReader reader)
    {
        fromIndex = reader.ReadPackedInt();
        toIndex = reader.ReadPackedInt();
    }
}

public partial class ResponseSwapOrMergeItemMessage : ResponseMessage;
