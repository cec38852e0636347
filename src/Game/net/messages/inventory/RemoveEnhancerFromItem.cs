using Engine.Net;

namespace Torvane;

public partial struct RequestRemoveEnhancerFromItemMessage : INetRecord
{
    public InventoryType inventoryType;
    public int index;
    public int socketIndex;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)inventoryType);
        writer.WritePackedInt(index);
        writer.WritePackedInt(socketIndex);
    }

    public void Deserialize(NetReader reader)
    {
        inventoryType = (InventoryType)reader.ReadByte();
        index = reader.ReadPackedInt();
        socketIndex = reader.ReadPackedInt();
    }
}

public partial class ResponseRemoveEnhancerFromItemMessage : ResponseMessage;
