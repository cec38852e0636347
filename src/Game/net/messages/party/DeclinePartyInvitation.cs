/*
 * Turns down an invitation, identified by the same party and inviter pair that accepting one uses.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestDeclinePartyInvitationMessage : INetRecord
{
    public int partyId;
    public string inviterId;
}

public partial class ResponseDeclinePartyInvitationMessage : ResponseMessage;
