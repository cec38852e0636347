/*
 * Turns down an invitation, identified by the same guild and inviter pair that accepting one uses.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestDeclineGuildInvitationMessage : INetRecord
{
    public int guildId;
    public string inviterId;
}

public partial class ResponseDeclineGuildInvitationMessage : ResponseMessage;
