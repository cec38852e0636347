/*
 * Accepts an invitation, identified by both the party and the character who sent it; the reply is
 * a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestAcceptPartyInvitationMessage : INetRecord
{
    public int partyId;
    public string inviterId;
}

public partial class ResponseAcceptPartyInvitationMessage : ResponseMessage;
