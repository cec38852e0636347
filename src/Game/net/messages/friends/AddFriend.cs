/*
 * Asks to add the character friendId as a friend; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestAddFriendMessage : INetRecord
{
    public string friendId;
}

public partial class ResponseAddFriendMessage : ResponseMessage;
