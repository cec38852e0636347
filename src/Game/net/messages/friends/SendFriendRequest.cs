/*
 * Sends a friend request to the character requesteeId; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSendFriendRequestMessage : INetRecord
{
    public string requesteeId;
}

public partial class ResponseSendFriendRequestMessage : ResponseMessage;
