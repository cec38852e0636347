using Engine.Net;

namespace Torvane;

public partial interface IServerGuildMessageHandlers
{
    Task HandleRequestCreateGuild(RequestContext context, RequestCreateGuildMessage request, RequestAnswer<ResponseCreateGuildMessage> answer);

    Task HandleRequestChangeGuildLeader(RequestContext context, RequestChangeGuildLeaderMessage request, RequestAnswer<ResponseChangeGuildLeaderMessage> answer);

    Task HandleRequestChangeGuildMessage(RequestContext context, RequestChangeGuildMessageMessage request, RequestAnswer<ResponseChangeGuildMessageMessage> answer);

    Task HandleRequestChangeGuildMessage2(RequestContext context, RequestChangeGuildMessageMessage request, RequestAnswer<ResponseChangeGuildMessageMessage> answer);

    Task HandleRequestChangeGuildOptions(RequestContext context, RequestChangeGuildOptionsMessage request, RequestAnswer<ResponseChangeGuildOptionsMessage> answer);

    Task HandleRequestChangeGuildAutoAcceptRequests(RequestContext context, RequestChangeGuildAutoAcceptRequestsMessage request, RequestAnswer<ResponseChangeGuildAutoAcceptRequestsMessage> answer);

    Task HandleRequestChangeGuildRole(RequestContext context, RequestChangeGuildRoleMessage request, RequestAnswer<ResponseChangeGuildRoleMessage> answer);

    Task HandleRequestChangeMemberGuildRole(RequestContext context, RequestChangeMemberGuildRoleMessage request, RequestAnswer<ResponseChangeMemberGuildRoleMessage> answer);

    Task HandleRequestSendGuildInvitation(RequestContext context, RequestSendGuildInvitationMessage request, RequestAnswer<ResponseSendGuildInvitationMessage> answer);

    Task HandleRequestAcceptGuildInvitation(RequestContext context, RequestAcceptGuildInvitationMessage request, RequestAnswer<ResponseAcceptGuildInvitationMessage> answer);

    Task HandleRequestDeclineGuildInvitation(RequestContext context, RequestDeclineGuildInvitationMessage request, RequestAnswer<ResponseDeclineGuildInvitationMessage> answer);

    Task HandleRequestKickMemberFromGuild(RequestContext context, RequestKickMemberFromGuildMessage request, RequestAnswer<ResponseKickMemberFromGuildMessage> answer);

    Task HandleRequestLeaveGuild(RequestContext context, EmptyMessage request, RequestAnswer<ResponseLeaveGuildMessage> answer);

    Task HandleRequestIncreaseGuildSkillLevel(RequestContext context, RequestIncreaseGuildSkillLevelMessage request, RequestAnswer<ResponseIncreaseGuildSkillLevelMessage> answer);

    Task HandleRequestSendGuildRequest(RequestContext context, RequestSendGuildRequestMessage request, RequestAnswer<ResponseSendGuildRequestMessage> answer);

    Task HandleRequestAcceptGuildRequest(RequestContext context, RequestAcceptGuildRequestMessage request, RequestAnswer<ResponseAcceptGuildRequestMessage> answer);

    Task HandleRequestDeclineGuildRequest(RequestContext context, RequestDeclineGuildRequestMessage request, RequestAnswer<ResponseDeclineGuildRequestMessage> answer);

    Task HandleRequestGetGuildRequests(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGetGuildRequestsMessage> answer);

    Task HandleRequestFindGuilds(RequestContext context, RequestFindGuildsMessage request, RequestAnswer<ResponseFindGuildsMessage> answer);

    Task HandleRequestGetGuildInfo(RequestContext context, RequestGetGuildInfoMessage request, RequestAnswer<ResponseGetGuildInfoMessage> answer);

    Task HandleRequestGuildRequestNotification(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGuildRequestNotificationMessage> answer);

    /// <summary>Tells the members that one of them asks for help.</summary>
    void RequestHelpToGuildMembers(RequestHelpToGuildMemberMessage request);

    void BroadcastUpdateUnfulfillRequest(GuildRequestHelpDatas requests);
}
