/*
 * Asks to found a guild under the given name; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestCreateGuildMessage : INetRecord
{
    public string guildName;
}

public partial class ResponseCreateGuildMessage : ResponseMessage;
