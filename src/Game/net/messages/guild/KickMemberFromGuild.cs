/*
 * Asks to remove the member memberId from the guild; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestKickMemberFromGuildMessage : INetRecord
{
    public string memberId;
}

public partial class ResponseKickMemberFromGuildMessage : ResponseMessage;
