using Engine.Net;

namespace Torvane;

public partial struct RequestEnhanceSocketItemMessage : INetRecord
{
    public InventoryType inventoryType;
    public int index;
    public int enhancerId;

    /// <summary>Below 0 for any socket.</summary>
    public int socketIndex;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)inventoryType);
        writer.WritePackedInt(index);
        writer.WritePackedInt(enhancerId);
        writer.WritePackedInt(socketIndex);
    }

    public void Deserialize(NetReader reader)
    {
        inventoryType = (InventoryType)reader.ReadByte();
        index = reader.ReadPackedInt();
        enhancerId = reader.ReadPackedInt();
        socketIndex = reader.ReadPackedInt();
    }
}

public partial class ResponseEnhanceSocketItemMessage : ResponseMessage;
