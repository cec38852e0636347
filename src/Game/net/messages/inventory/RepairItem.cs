/*
 * Asks to repair the one item that inventoryType and index locate; the reply is a bare
 * ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestRepairItemMessage : INetRecord
{
    public InventoryType inventoryType;
    public int index;
}

public partial class ResponseRepairItemMessage : ResponseMessage;
