/*
 * Asks to dismantle an amount of the item at one index; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestDismantleItemMessage : INetRecord
{
    public int index;
    public int amount;
}

public partial class ResponseDismantleItemMessage : ResponseMessage;
