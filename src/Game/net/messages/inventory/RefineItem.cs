/*
 * Asks to refine the item that inventoryType and index locate, with the ids of any enhancers to
 * use.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestRefineItemMessage : INetRecord
{
    public InventoryType inventoryType;
    public int index;
    public int[] enhancerDataIds;

    /// <summary>
    /// The inventory type is cut to one byte, so its values must stay within 0 to 255. The index is
    /// packed and has to be read with the packed call.
    /// </summary>
    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)inventoryType);
        writer.WritePackedInt(index);
        writer.WriteIntArray(enhancerDataIds);
    }

    public void Deserialize(NetReader reader)
    {
        inventoryType = (InventoryType)reader.ReadByte();
        index = reader.ReadPackedInt();
        enhancerDataIds = reader.ReadIntArray();
    }
}

public partial class ResponseRefineItemMessage : ResponseMessage;
