/*
 * Asks to reforge the item that inventoryType and index locate together; the reply is a bare
 * ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestReforgeItemMessage : INetRecord
{
    public InventoryType inventoryType;
    public int index;
}

public partial class ResponseReforgeItemMessage : ResponseMessage;
