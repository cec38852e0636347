/*
 * Passes the answers to party requests on to static events, each through a Response method that
 * fits ResponseCallback. Raise deals with the answer's message, calls the listeners, and opens a
 * dialog for Timeout or Unimplemented. These events tell how a request made by this client went;
 * news about the party itself comes through the onNotify events of the same class.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientPartyActions
{
    /// <summary>
    /// The listeners run on failure as well, so a handler must not take the call alone as proof
    /// that a party was created.
    /// </summary>
    public static event ResponseCallback<ResponseCreatePartyMessage>? onResponseCreateParty;
    public static event ResponseCallback<ResponseChangePartyLeaderMessage>? onResponseChangePartyLeader;
    public static event ResponseCallback<ResponseChangePartySettingMessage>? onResponseChangePartySetting;
    /// <summary>
    /// Tells the sender how the sending went. An invitation that comes in is raised by
    /// onNotifyPartyInvitation instead.
    /// </summary>
    public static event ResponseCallback<ResponseSendPartyInvitationMessage>? onResponseSendPartyInvitation;
    public static event ResponseCallback<ResponseAcceptPartyInvitationMessage>? onResponseAcceptPartyInvitation;
    public static event ResponseCallback<ResponseDeclinePartyInvitationMessage>? onResponseDeclinePartyInvitation;
    public static event ResponseCallback<ResponseKickMemberFromPartyMessage>? onResponseKickMemberFromParty;
    public static event ResponseCallback<ResponseLeavePartyMessage>? onResponseLeaveParty;

    public static void ResponseCreateParty(ResponseContext context, ResponseCode code, ResponseCreatePartyMessage response) =>
        onResponseCreateParty.Raise(context, code, response);

    public static void ResponseChangePartyLeader(ResponseContext context, ResponseCode code, ResponseChangePartyLeaderMessage response) =>
        onResponseChangePartyLeader.Raise(context, code, response);

    public static void ResponseChangePartySetting(ResponseContext context, ResponseCode code, ResponseChangePartySettingMessage response) =>
        onResponseChangePartySetting.Raise(context, code, response);

    public static void ResponseSendPartyInvitation(ResponseContext context, ResponseCode code, ResponseSendPartyInvitationMessage response) =>
        onResponseSendPartyInvitation.Raise(context, code, response);

    /// <summary>
    /// With Unimplemented, listeners are called before the dialog opens, so a handler that throws
    /// would keep the dialog from showing.
    /// </summary>
    public static void ResponseAcceptPartyInvitation(ResponseContext context, ResponseCode code, ResponseAcceptPartyInvitationMessage response) =>
        onResponseAcceptPartyInvitation.Raise(context, code, response);

    public static void ResponseDeclinePartyInvitation(ResponseContext context, ResponseCode code, ResponseDeclinePartyInvitationMessage response) =>
        onResponseDeclinePartyInvitation.Raise(context, code, response);

    public static void ResponseKickMemberFromParty(ResponseContext context, ResponseCode code, ResponseKickMemberFromPartyMessage response) =>
        onResponseKickMemberFromParty.Raise(context, code, response);

    /// <summary>
    /// Only raises the event; no party data is cleared here, so that is left to the listeners or to
    /// a party update.
    /// </summary>
    public static void ResponseLeaveParty(ResponseContext context, ResponseCode code, ResponseLeavePartyMessage response) =>
        onResponseLeaveParty.Raise(context, code, response);
}
