/*
 * Accepts an invitation, identified by both the guild and the character who sent it; the reply is
 * a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestAcceptGuildInvitationMessage : INetRecord
{
    public int guildId;
    public string inviterId;
}

public partial class ResponseAcceptGuildInvitationMessage : ResponseMessage;
