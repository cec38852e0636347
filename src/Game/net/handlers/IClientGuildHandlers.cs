/*
 * Declares the guild requests: founding and settings, roles and members, invitations, requests to
 * join, and searching. A call takes its data, if it needs any, and an optional callback that
 * receives the answer. Invitations and guild requests are two separate sets of send, accept and
 * decline, each with its own message types, so the compiler catches a callback from the wrong set.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientGuildHandlers
{
    bool RequestCreateGuild(RequestCreateGuildMessage data, ResponseCallback<ResponseCreateGuildMessage>? callback);

    bool RequestChangeGuildLeader(RequestChangeGuildLeaderMessage data, ResponseCallback<ResponseChangeGuildLeaderMessage>? callback);

    bool RequestChangeGuildMessage(RequestChangeGuildMessageMessage data, ResponseCallback<ResponseChangeGuildMessageMessage>? callback);

    /// <summary>
    /// Takes and answers with the same types as RequestChangeGuildMessage, so the compiler won't
    /// notice if the two are mixed up, and a callback shared by both can't tell which text was
    /// changed.
    /// </summary>
    bool RequestChangeGuildMessage2(RequestChangeGuildMessageMessage data, ResponseCallback<ResponseChangeGuildMessageMessage>? callback);

    bool RequestChangeGuildOptions(RequestChangeGuildOptionsMessage data, ResponseCallback<ResponseChangeGuildOptionsMessage>? callback);

    bool RequestChangeGuildAutoAcceptRequests(RequestChangeGuildAutoAcceptRequestsMessage data, ResponseCallback<ResponseChangeGuildAutoAcceptRequestsMessage>? callback);

    /// <summary>
    /// Changes a role itself, while RequestChangeMemberGuildRole concerns the role that a member
    /// holds.
    /// </summary>
    bool RequestChangeGuildRole(RequestChangeGuildRoleMessage data, ResponseCallback<ResponseChangeGuildRoleMessage>? callback);

    bool RequestChangeMemberGuildRole(RequestChangeMemberGuildRoleMessage data, ResponseCallback<ResponseChangeMemberGuildRoleMessage>? callback);

    bool RequestSendGuildInvitation(RequestSendGuildInvitationMessage data, ResponseCallback<ResponseSendGuildInvitationMessage>? callback);

    bool RequestAcceptGuildInvitation(RequestAcceptGuildInvitationMessage data, ResponseCallback<ResponseAcceptGuildInvitationMessage>? callback);

    bool RequestDeclineGuildInvitation(RequestDeclineGuildInvitationMessage data, ResponseCallback<ResponseDeclineGuildInvitationMessage>? callback);

    bool RequestKickMemberFromGuild(RequestKickMemberFromGuildMessage data, ResponseCallback<ResponseKickMemberFromGuildMessage>? callback);

    /// <summary>
    /// Takes no data, so the caller can't name a guild or a member; removing someone else is
    /// RequestKickMemberFromGuild.
    /// </summary>
    bool RequestLeaveGuild(ResponseCallback<ResponseLeaveGuildMessage>? callback);

    bool RequestIncreaseGuildSkillLevel(RequestIncreaseGuildSkillLevelMessage data, ResponseCallback<ResponseIncreaseGuildSkillLevelMessage>? callback);

    bool RequestSendGuildRequest(RequestSendGuildRequestMessage data, ResponseCallback<ResponseSendGuildRequestMessage>? callback);

    bool RequestAcceptGuildRequest(RequestAcceptGuildRequestMessage data, ResponseCallback<ResponseAcceptGuildRequestMessage>? callback);

    bool RequestDeclineGuildRequest(RequestDeclineGuildRequestMessage data, ResponseCallback<ResponseDeclineGuildRequestMessage>? callback);

    bool RequestGetGuildRequests(ResponseCallback<ResponseGetGuildRequestsMessage>? callback);

    bool RequestFindGuilds(RequestFindGuildsMessage data, ResponseCallback<ResponseFindGuildsMessage>? callback);

    bool RequestGetGuildInfo(RequestGetGuildInfoMessage data, ResponseCallback<ResponseGetGuildInfoMessage>? callback);

    /// <summary>
    /// Has to be asked for like the others, and its result reaches only the callback given here.
    /// </summary>
    bool RequestGuildRequestNotification(ResponseCallback<ResponseGuildRequestNotificationMessage>? callback);
}
