/*
 * Asks to join the guild with the given id; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSendGuildRequestMessage : INetRecord
{
    public int guildId;
}

public partial class ResponseSendGuildRequestMessage : ResponseMessage;
