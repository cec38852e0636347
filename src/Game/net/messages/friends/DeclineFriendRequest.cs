/*
 * Turns down the friend request sent by the character requesterId; the reply is a bare
 * ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestDeclineFriendRequestMessage : INetRecord
{
    public string requesterId;
}

public partial class ResponseDeclineFriendRequestMessage : ResponseMessage;
