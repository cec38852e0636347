/*
 * Asks to sort the items, ascending when asc is true; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSortItemsMessage : INetRecord
{
    public bool asc;
}

public partial class ResponseSortItemsMessage : ResponseMessage;
