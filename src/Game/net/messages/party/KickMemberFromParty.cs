/*
 * Asks to remove the member memberId from the party; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestKickMemberFromPartyMessage : INetRecord
{
    public string memberId;
}

public partial class ResponseKickMemberFromPartyMessage : ResponseMessage;
