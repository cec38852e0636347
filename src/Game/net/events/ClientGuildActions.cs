/*
 * Passes the answers to guild requests on to whoever listens in the client. An answer comes with
 * its context, its code and a typed message, and the Response method hands all three unread to the
 * event of its own name through Raise. Nothing is remembered between two answers, so the methods
 * need no order of calls. NotifyGuildUpdated and its neighbours in this class work differently:
 * they invoke plain delegates, without context or code.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientGuildActions
{
    /// <summary>
    /// These events are static and outlive any screen. One that subscribes when it opens has to
    /// unsubscribe when it closes, or it is called while closed, and twice once it has been opened
    /// again.
    /// </summary>
    public static event ResponseCallback<ResponseCreateGuildMessage>? onResponseCreateGuild;
    public static event ResponseCallback<ResponseChangeGuildLeaderMessage>? onResponseChangeGuildLeader;
    public static event ResponseCallback<ResponseChangeGuildMessageMessage>? onResponseChangeGuildMessage;
    /// <summary>
    /// Shares its message type with onResponseChangeGuildMessage. The compiler accepts a handler on
    /// either, and the type of the message doesn't tell which of the two texts was meant, so use
    /// separate handlers where that matters.
    /// </summary>
    public static event ResponseCallback<ResponseChangeGuildMessageMessage>? onResponseChangeGuildMessage2;
    public static event ResponseCallback<ResponseChangeGuildOptionsMessage>? onResponseChangeGuildOptions;
    public static event ResponseCallback<ResponseChangeGuildAutoAcceptRequestsMessage>? onResponseChangeGuildAutoAcceptRequests;
    public static event ResponseCallback<ResponseChangeGuildRoleMessage>? onResponseChangeGuildRole;
    /// <summary>
    /// About the role of a member, while onResponseChangeGuildRole is about a role of the guild;
    /// the two have different message types.
    /// </summary>
    public static event ResponseCallback<ResponseChangeMemberGuildRoleMessage>? onResponseChangeMemberGuildRole;
    /// <summary>
    /// Sending, accepting and declining exist twice, here for invitations and further down for
    /// requests, with message types of their own. A screen that deals with both has to subscribe to
    /// both sets.
    /// </summary>
    public static event ResponseCallback<ResponseSendGuildInvitationMessage>? onResponseSendGuildInvitation;
    public static event ResponseCallback<ResponseAcceptGuildInvitationMessage>? onResponseAcceptGuildInvitation;
    public static event ResponseCallback<ResponseDeclineGuildInvitationMessage>? onResponseDeclineGuildInvitation;
    public static event ResponseCallback<ResponseKickMemberFromGuildMessage>? onResponseKickMemberFromGuild;
    public static event ResponseCallback<ResponseLeaveGuildMessage>? onResponseLeaveGuild;
    public static event ResponseCallback<ResponseIncreaseGuildSkillLevelMessage>? onResponseIncreaseGuildSkillLevel;
    public static event ResponseCallback<ResponseSendGuildRequestMessage>? onResponseSendGuildRequest;
    public static event ResponseCallback<ResponseAcceptGuildRequestMessage>? onResponseAcceptGuildRequest;
    public static event ResponseCallback<ResponseDeclineGuildRequestMessage>? onResponseDeclineGuildRequest;
    public static event ResponseCallback<ResponseGetGuildRequestsMessage>? onResponseGetGuildRequests;
    public static event ResponseCallback<ResponseFindGuildsMessage>? onResponseFindGuilds;
    public static event ResponseCallback<ResponseGetGuildInfoMessage>? onResponseGetGuildInfo;
    /// <summary>
    /// Has the shape of an answer, so its handlers get a context and a code, unlike those of
    /// onNotifyGuildInvitation, which get the data alone.
    /// </summary>
    public static event ResponseCallback<ResponseGuildRequestNotificationMessage>? onResponseGuildRequestNotification;

    /// <summary>
    /// The code isn't examined here. A refusal reaches the listeners just as a success does, so
    /// they must look at the code before they rely on the message.
    /// </summary>
    public static void ResponseCreateGuild(ResponseContext context, ResponseCode code, ResponseCreateGuildMessage response) =>
        onResponseCreateGuild.Raise(context, code, response);

    public static void ResponseChangeGuildLeader(ResponseContext context, ResponseCode code, ResponseChangeGuildLeaderMessage response) =>
        onResponseChangeGuildLeader.Raise(context, code, response);

    public static void ResponseChangeGuildMessage(ResponseContext context, ResponseCode code, ResponseChangeGuildMessageMessage response) =>
        onResponseChangeGuildMessage.Raise(context, code, response);

    /// <summary>
    /// Has the same parameters as ResponseChangeGuildMessage, so mixing up the two methods would
    /// compile, and listeners for the other text would be told.
    /// </summary>
    public static void ResponseChangeGuildMessage2(ResponseContext context, ResponseCode code, ResponseChangeGuildMessageMessage response) =>
        onResponseChangeGuildMessage2.Raise(context, code, response);

    /// <summary>
    /// Doesn't write the new options into the cached guild entry itself; that is done in
    /// NotifyGuildUpdated, when it is given the guild.
    /// </summary>
    public static void ResponseChangeGuildOptions(ResponseContext context, ResponseCode code, ResponseChangeGuildOptionsMessage response) =>
        onResponseChangeGuildOptions.Raise(context, code, response);

    public static void ResponseChangeGuildAutoAcceptRequests(ResponseContext context, ResponseCode code, ResponseChangeGuildAutoAcceptRequestsMessage response) =>
        onResponseChangeGuildAutoAcceptRequests.Raise(context, code, response);

    public static void ResponseChangeGuildRole(ResponseContext context, ResponseCode code, ResponseChangeGuildRoleMessage response) =>
        onResponseChangeGuildRole.Raise(context, code, response);

    public static void ResponseChangeMemberGuildRole(ResponseContext context, ResponseCode code, ResponseChangeMemberGuildRoleMessage response) =>
        onResponseChangeMemberGuildRole.Raise(context, code, response);

    public static void ResponseSendGuildInvitation(ResponseContext context, ResponseCode code, ResponseSendGuildInvitationMessage response) =>
        onResponseSendGuildInvitation.Raise(context, code, response);

    public static void ResponseAcceptGuildInvitation(ResponseContext context, ResponseCode code, ResponseAcceptGuildInvitationMessage response) =>
        onResponseAcceptGuildInvitation.Raise(context, code, response);

    public static void ResponseDeclineGuildInvitation(ResponseContext context, ResponseCode code, ResponseDeclineGuildInvitationMessage response) =>
        onResponseDeclineGuildInvitation.Raise(context, code, response);

    public static void ResponseKickMemberFromGuild(ResponseContext context, ResponseCode code, ResponseKickMemberFromGuildMessage response) =>
        onResponseKickMemberFromGuild.Raise(context, code, response);

    /// <summary>
    /// Leaving and being kicked are answered by separate events, so whatever has to react to both
    /// needs two subscriptions.
    /// </summary>
    public static void ResponseLeaveGuild(ResponseContext context, ResponseCode code, ResponseLeaveGuildMessage response) =>
        onResponseLeaveGuild.Raise(context, code, response);

    public static void ResponseIncreaseGuildSkillLevel(ResponseContext context, ResponseCode code, ResponseIncreaseGuildSkillLevelMessage response) =>
        onResponseIncreaseGuildSkillLevel.Raise(context, code, response);

    public static void ResponseSendGuildRequest(ResponseContext context, ResponseCode code, ResponseSendGuildRequestMessage response) =>
        onResponseSendGuildRequest.Raise(context, code, response);

    public static void ResponseAcceptGuildRequest(ResponseContext context, ResponseCode code, ResponseAcceptGuildRequestMessage response) =>
        onResponseAcceptGuildRequest.Raise(context, code, response);

    public static void ResponseDeclineGuildRequest(ResponseContext context, ResponseCode code, ResponseDeclineGuildRequestMessage response) =>
        onResponseDeclineGuildRequest.Raise(context, code, response);

    /// <summary>
    /// Hands over the list as it came. Accepting or declining a request doesn't raise this event
    /// again, so a listener that shows the list has to update it or ask anew.
    /// </summary>
    public static void ResponseGetGuildRequests(ResponseContext context, ResponseCode code, ResponseGetGuildRequestsMessage response) =>
        onResponseGetGuildRequests.Raise(context, code, response);

    public static void ResponseFindGuilds(ResponseContext context, ResponseCode code, ResponseFindGuildsMessage response) =>
        onResponseFindGuilds.Raise(context, code, response);

    public static void ResponseGetGuildInfo(ResponseContext context, ResponseCode code, ResponseGetGuildInfoMessage response) =>
        onResponseGetGuildInfo.Raise(context, code, response);

    /// <summary>
    /// Takes the same way through Raise as the answers, while the Notify methods of this class
    /// invoke their delegates directly. A change to Raise therefore reaches this notification but
    /// not those.
    /// </summary>
    public static void ResponseGuildRequestNotification(ResponseContext context, ResponseCode code, ResponseGuildRequestNotificationMessage response) =>
        onResponseGuildRequestNotification.Raise(context, code, response);
}
