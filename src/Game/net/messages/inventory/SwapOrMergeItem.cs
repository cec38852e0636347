/*
 * Asks to bring the item at fromIndex to toIndex, swapping or merging; the request does not say
 * which.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSwapOrMergeItemMessage : INetRecord
{
    public int fromIndex;
    public int toIndex;
}

public partial class ResponseSwapOrMergeItemMessage : ResponseMessage;
