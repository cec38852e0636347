/*
 * Asks for the items attached to the mail with this id; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestClaimMailItemsMessage : INetRecord
{
    public string id;
}

public partial class ResponseClaimMailItemsMessage : ResponseMessage;
