/*
 * Asks to hand the party's lead to the member memberId; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestChangePartyLeaderMessage : INetRecord
{
    public string memberId;
}

public partial class ResponseChangePartyLeaderMessage : ResponseMessage;
