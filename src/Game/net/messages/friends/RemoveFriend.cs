/*
 * Asks to drop the character friendId from the friends; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestRemoveFriendMessage : INetRecord
{
    public string friendId;
}

public partial class ResponseRemoveFriendMessage : ResponseMessage;
