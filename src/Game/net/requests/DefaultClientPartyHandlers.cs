/*
 * Carries party requests to the server: creating and leading a party, its settings, invitations,
 * kicking and leaving. Each method passes its message type, payload and callback to SendRequest
 * and returns its bool. GameInstance.JoinedParty isn't changed here but in
 * DefaultClientGameMessageHandlers, when the server sends an UpdatePartyMessage.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientPartyHandlers : ClientRequests, IClientPartyHandlers
{
    public bool RequestCreateParty(RequestCreatePartyMessage data, ResponseCallback<ResponseCreatePartyMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.CreateParty, data, callback);

    public bool RequestChangePartyLeader(RequestChangePartyLeaderMessage data, ResponseCallback<ResponseChangePartyLeaderMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ChangePartyLeader, data, callback);

    /// <summary>
    /// The matching Setting update brings shareExp and shareItem back to the client's copy.
    /// </summary>
    public bool RequestChangePartySetting(RequestChangePartySettingMessage data, ResponseCallback<ResponseChangePartySettingMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ChangePartySetting, data, callback);

    /// <summary>
    /// The invited player's client hears of it through HandleNotifyPartyInvitation and answers with
    /// one of the two methods below.
    /// </summary>
    public bool RequestSendPartyInvitation(RequestSendPartyInvitationMessage data, ResponseCallback<ResponseSendPartyInvitationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SendPartyInvitation, data, callback);

    public bool RequestAcceptPartyInvitation(RequestAcceptPartyInvitationMessage data, ResponseCallback<ResponseAcceptPartyInvitationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.AcceptPartyInvitation, data, callback);

    public bool RequestDeclinePartyInvitation(RequestDeclinePartyInvitationMessage data, ResponseCallback<ResponseDeclinePartyInvitationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DeclinePartyInvitation, data, callback);

    /// <summary>
    /// The payload says who is to be removed; RequestLeaveParty needs none because it concerns the
    /// sender.
    /// </summary>
    public bool RequestKickMemberFromParty(RequestKickMemberFromPartyMessage data, ResponseCallback<ResponseKickMemberFromPartyMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.KickMemberFromParty, data, callback);

    public bool RequestLeaveParty(ResponseCallback<ResponseLeavePartyMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.LeaveParty, default(EmptyMessage), callback);
}
