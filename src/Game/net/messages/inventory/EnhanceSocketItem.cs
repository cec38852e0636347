/*
 * Asks to put the enhancer enhancerId into a socket of one item, which inventoryType and index
 * locate together.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestEnhanceSocketItemMessage : INetRecord
{
    public InventoryType inventoryType;
    public int index;
    public int enhancerId;

    /// <summary>Below 0 for any socket.</summary>
    public int socketIndex;
}

public partial class ResponseEnhanceSocketItemMessage : ResponseMessage;
