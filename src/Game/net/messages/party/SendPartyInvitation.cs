/*
 * Invites the character inviteeId into the party; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSendPartyInvitationMessage : INetRecord
{
    public string inviteeId;
}

public partial class ResponseSendPartyInvitationMessage : ResponseMessage;
