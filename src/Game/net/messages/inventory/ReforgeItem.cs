using Engine.Net;

namespace Torvane;

public partial struct RequestReforgeItemMessage : INetRecord
{
    public InventoryType inventoryType;
    public int index;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)inventoryType);
        writer.WritePackedInt(index);
    }

    public void Deserialize(NetReader reader)
    {
        inventoryType = (InventoryType)reader.ReadByte();
        index = reader.ReadPackedInt();
    }
}

public partial class ResponseReforgeItemMessage : ResponseMessage;
