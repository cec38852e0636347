/*
 * Accepts the friend request sent by the character requesterId; the reply is a bare
 * ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestAcceptFriendRequestMessage : INetRecord
{
    public string requesterId;
}

public partial class ResponseAcceptFriendRequestMessage : ResponseMessage;
