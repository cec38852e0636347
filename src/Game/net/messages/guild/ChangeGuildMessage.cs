/*
 * Asks to replace the guild's message with the given text; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestChangeGuildMessageMessage : INetRecord
{
    public string message;
}

public partial class ResponseChangeGuildMessageMessage : ResponseMessage;
