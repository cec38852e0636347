/*
 * Accepts the request of the character requesterId to join the guild; the reply is a bare
 * ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestAcceptGuildRequestMessage : INetRecord
{
    public string requesterId;
}

public partial class ResponseAcceptGuildRequestMessage : ResponseMessage;
