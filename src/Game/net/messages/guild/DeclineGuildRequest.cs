/*
 * Turns down the request of the character requesterId to join the guild; the reply is a bare
 * ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestDeclineGuildRequestMessage : INetRecord
{
    public string requesterId;
}

public partial class ResponseDeclineGuildRequestMessage : ResponseMessage;
