/*
 * Asks to replace the guild's options, sent as one string; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestChangeGuildOptionsMessage : INetRecord
{
    public string options;
}

public partial class ResponseChangeGuildOptionsMessage : ResponseMessage;
