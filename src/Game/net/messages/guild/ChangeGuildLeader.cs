/*
 * Asks to hand the guild's lead to the member memberId; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestChangeGuildLeaderMessage : INetRecord
{
    public string memberId;
}

public partial class ResponseChangeGuildLeaderMessage : ResponseMessage;
