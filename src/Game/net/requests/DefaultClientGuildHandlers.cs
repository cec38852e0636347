/*
 * Carries guild requests to the server: founding and leading a guild, its messages, options and
 * roles, and its invitations, join requests and searches. Each method joins a message type to its
 * payload and callback, and returns SendRequest's bool as it is. GameInstance.JoinedGuild isn't
 * touched here; DefaultClientGameMessageHandlers changes it when the server sends an
 * UpdateGuildMessage. Code that needs the new guild state should therefore follow those notices
 * and not the return value.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientGuildHandlers : ClientRequests, IClientGuildHandlers
{
    /// <summary>
    /// A guild created this way shows up in JoinedGuild through a Create update, not through this
    /// call.
    /// </summary>
    public bool RequestCreateGuild(RequestCreateGuildMessage data, ResponseCallback<ResponseCreateGuildMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.CreateGuild, data, callback);

    /// <summary>
    /// The stored leader changes when a ChangeLeader update arrives.
    /// </summary>
    public bool RequestChangeGuildLeader(RequestChangeGuildLeaderMessage data, ResponseCallback<ResponseChangeGuildLeaderMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ChangeGuildLeader, data, callback);

    /// <summary>
    /// Shares its payload and response types with RequestChangeGuildMessage2, so only the constant
    /// says which of the two messages is meant. The compiler can't catch a mix-up between them.
    /// </summary>
    public bool RequestChangeGuildMessage(RequestChangeGuildMessageMessage data, ResponseCallback<ResponseChangeGuildMessageMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ChangeGuildMessage, data, callback);

    /// <summary>
    /// The matching update, SetGuildMessage2, writes guildMessage2 on the client's copy.
    /// </summary>
    public bool RequestChangeGuildMessage2(RequestChangeGuildMessageMessage data, ResponseCallback<ResponseChangeGuildMessageMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ChangeGuildMessage2, data, callback);

    public bool RequestChangeGuildOptions(RequestChangeGuildOptionsMessage data, ResponseCallback<ResponseChangeGuildOptionsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ChangeGuildOptions, data, callback);

    /// <summary>
    /// Kept apart from the guild's options, with its own message type and its own update,
    /// SetAutoAcceptRequests.
    /// </summary>
    public bool RequestChangeGuildAutoAcceptRequests(RequestChangeGuildAutoAcceptRequestsMessage data, ResponseCallback<ResponseChangeGuildAutoAcceptRequestsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ChangeGuildAutoAcceptRequests, data, callback);

    /// <summary>
    /// Concerns the definition of a role; its counterpart among the updates is SetGuildRole, which
    /// carries the role's data.
    /// </summary>
    public bool RequestChangeGuildRole(RequestChangeGuildRoleMessage data, ResponseCallback<ResponseChangeGuildRoleMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ChangeGuildRole, data, callback);

    /// <summary>
    /// Concerns which role a member has, not what the role allows; SetGuildMemberRole is the
    /// matching update.
    /// </summary>
    public bool RequestChangeMemberGuildRole(RequestChangeMemberGuildRoleMessage data, ResponseCallback<ResponseChangeMemberGuildRoleMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.ChangeMemberGuildRole, data, callback);

    /// <summary>
    /// The guild's side of an invitation. The accept and decline methods below are for the one
    /// invited, who hears of it through HandleNotifyGuildInvitation.
    /// </summary>
    public bool RequestSendGuildInvitation(RequestSendGuildInvitationMessage data, ResponseCallback<ResponseSendGuildInvitationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SendGuildInvitation, data, callback);

    public bool RequestAcceptGuildInvitation(RequestAcceptGuildInvitationMessage data, ResponseCallback<ResponseAcceptGuildInvitationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.AcceptGuildInvitation, data, callback);

    public bool RequestDeclineGuildInvitation(RequestDeclineGuildInvitationMessage data, ResponseCallback<ResponseDeclineGuildInvitationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DeclineGuildInvitation, data, callback);

    /// <summary>
    /// Needs a payload to say who has to go, unlike leaving, which concerns the sender.
    /// </summary>
    public bool RequestKickMemberFromGuild(RequestKickMemberFromGuildMessage data, ResponseCallback<ResponseKickMemberFromGuildMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.KickMemberFromGuild, data, callback);

    /// <summary>
    /// Takes no data: the request itself says that the sender wants to leave.
    /// </summary>
    public bool RequestLeaveGuild(ResponseCallback<ResponseLeaveGuildMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.LeaveGuild, default(EmptyMessage), callback);

    /// <summary>
    /// When a SetSkillLevel update follows, the client stores the level and remakes the character's
    /// caches.
    /// </summary>
    public bool RequestIncreaseGuildSkillLevel(RequestIncreaseGuildSkillLevelMessage data, ResponseCallback<ResponseIncreaseGuildSkillLevelMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.IncreaseGuildSkillLevel, data, callback);

    /// <summary>
    /// Here the player asks to join, the other way round from an invitation; the two methods below
    /// answer such a request.
    /// </summary>
    public bool RequestSendGuildRequest(RequestSendGuildRequestMessage data, ResponseCallback<ResponseSendGuildRequestMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SendGuildRequest, data, callback);

    public bool RequestAcceptGuildRequest(RequestAcceptGuildRequestMessage data, ResponseCallback<ResponseAcceptGuildRequestMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.AcceptGuildRequest, data, callback);

    public bool RequestDeclineGuildRequest(RequestDeclineGuildRequestMessage data, ResponseCallback<ResponseDeclineGuildRequestMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DeclineGuildRequest, data, callback);

    public bool RequestGetGuildRequests(ResponseCallback<ResponseGetGuildRequestsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.GetGuildRequests, default(EmptyMessage), callback);

    /// <summary>
    /// Searches with the given data, while RequestGetGuildInfo asks about a guild through a payload
    /// of its own.
    /// </summary>
    public bool RequestFindGuilds(RequestFindGuildsMessage data, ResponseCallback<ResponseFindGuildsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.FindGuilds, data, callback);

    public bool RequestGetGuildInfo(RequestGetGuildInfoMessage data, ResponseCallback<ResponseGetGuildInfoMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.GetGuildInfo, data, callback);

    /// <summary>
    /// Has a response type of its own, apart from the list that RequestGetGuildRequests brings.
    /// </summary>
    public bool RequestGuildRequestNotification(ResponseCallback<ResponseGuildRequestNotificationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.GuildRequestNotification, default(EmptyMessage), callback);
}
