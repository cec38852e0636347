/*
 * Answers the party requests that IClientPartyHandlers sends, with the same message types on both
 * sides. The context tells who asks, and the reply goes through answer, since the plain Task can't
 * carry one.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerPartyMessageHandlers
{
    Task HandleRequestCreateParty(RequestContext context, RequestCreatePartyMessage request, RequestAnswer<ResponseCreatePartyMessage> answer);

    Task HandleRequestChangePartyLeader(RequestContext context, RequestChangePartyLeaderMessage request, RequestAnswer<ResponseChangePartyLeaderMessage> answer);

    Task HandleRequestChangePartySetting(RequestContext context, RequestChangePartySettingMessage request, RequestAnswer<ResponseChangePartySettingMessage> answer);

    Task HandleRequestSendPartyInvitation(RequestContext context, RequestSendPartyInvitationMessage request, RequestAnswer<ResponseSendPartyInvitationMessage> answer);

    /// <summary>
    /// Ends what HandleRequestSendPartyInvitation began; declining is the other way out.
    /// </summary>
    Task HandleRequestAcceptPartyInvitation(RequestContext context, RequestAcceptPartyInvitationMessage request, RequestAnswer<ResponseAcceptPartyInvitationMessage> answer);

    Task HandleRequestDeclinePartyInvitation(RequestContext context, RequestDeclinePartyInvitationMessage request, RequestAnswer<ResponseDeclinePartyInvitationMessage> answer);

    Task HandleRequestKickMemberFromParty(RequestContext context, RequestKickMemberFromPartyMessage request, RequestAnswer<ResponseKickMemberFromPartyMessage> answer);

    /// <summary>
    /// The request is empty, so the party to leave has to be found from whoever is asking.
    /// </summary>
    Task HandleRequestLeaveParty(RequestContext context, EmptyMessage request, RequestAnswer<ResponseLeavePartyMessage> answer);
}
