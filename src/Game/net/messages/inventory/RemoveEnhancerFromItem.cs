/*
 * Asks to take the enhancer out of one socket of the item that inventoryType and index locate
 * together.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestRemoveEnhancerFromItemMessage : INetRecord
{
    public InventoryType inventoryType;
    public int index;
    public int socketIndex;
}

public partial class ResponseRemoveEnhancerFromItemMessage : ResponseMessage;
