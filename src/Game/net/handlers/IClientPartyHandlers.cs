/*
 * Sends what a player asks of his party, from creating it to leaving it. The returned bool can't
 * hold the server's reply, which comes through the callback, and that may be null.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientPartyHandlers
{
    bool RequestCreateParty(RequestCreatePartyMessage data, ResponseCallback<ResponseCreatePartyMessage>? callback);

    bool RequestChangePartyLeader(RequestChangePartyLeaderMessage data, ResponseCallback<ResponseChangePartyLeaderMessage>? callback);

    bool RequestChangePartySetting(RequestChangePartySettingMessage data, ResponseCallback<ResponseChangePartySettingMessage>? callback);

    /// <summary>
    /// Begins an exchange that the invited player ends with the accept or the decline request.
    /// </summary>
    bool RequestSendPartyInvitation(RequestSendPartyInvitationMessage data, ResponseCallback<ResponseSendPartyInvitationMessage>? callback);

    bool RequestAcceptPartyInvitation(RequestAcceptPartyInvitationMessage data, ResponseCallback<ResponseAcceptPartyInvitationMessage>? callback);

    bool RequestDeclinePartyInvitation(RequestDeclinePartyInvitationMessage data, ResponseCallback<ResponseDeclinePartyInvitationMessage>? callback);

    bool RequestKickMemberFromParty(RequestKickMemberFromPartyMessage data, ResponseCallback<ResponseKickMemberFromPartyMessage>? callback);

    /// <summary>
    /// Names no party, as the server side takes an EmptyMessage.
    /// </summary>
    bool RequestLeaveParty(ResponseCallback<ResponseLeavePartyMessage>? callback);
}
