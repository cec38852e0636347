/*
 * Invites the character inviteeId into the guild; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSendGuildInvitationMessage : INetRecord
{
    public string inviteeId;
}

public partial class ResponseSendGuildInvitationMessage : ResponseMessage;
