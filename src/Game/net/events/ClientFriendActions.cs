/*
 * Passes the answers about friends and friend requests on to whoever listens. Each method takes
 * the context, the code and a typed message, and hands them unread to the event of its own name.
 * No list of friends is kept here: a listener that shows one has to hold it and bring it up to
 * date itself.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientFriendActions
{
    /// <summary>
    /// A search comes back as a list of social characters, while friends and friend requests have
    /// list messages of their own.
    /// </summary>
    public static event ResponseCallback<ResponseSocialCharacterListMessage>? onResponseFindCharacters;
    public static event ResponseCallback<ResponseGetFriendsMessage>? onResponseGetFriends;
    public static event ResponseCallback<ResponseAddFriendMessage>? onResponseAddFriend;
    public static event ResponseCallback<ResponseRemoveFriendMessage>? onResponseRemoveFriend;
    public static event ResponseCallback<ResponseSendFriendRequestMessage>? onResponseSendFriendRequest;
    public static event ResponseCallback<ResponseAcceptFriendRequestMessage>? onResponseAcceptFriendRequest;
    public static event ResponseCallback<ResponseDeclineFriendRequestMessage>? onResponseDeclineFriendRequest;
    public static event ResponseCallback<ResponseGetFriendRequestsMessage>? onResponseGetFriendRequests;
    /// <summary>
    /// Shaped like an answer, with context and code, so handlers are written as for the other
    /// events.
    /// </summary>
    public static event ResponseCallback<ResponseFriendRequestNotificationMessage>? onResponseFriendRequestNotification;

    public static void ResponseFindCharacters(ResponseContext context, ResponseCode code, ResponseSocialCharacterListMessage response) =>
        onResponseFindCharacters.Raise(context, code, response);

    public static void ResponseGetFriends(ResponseContext context, ResponseCode code, ResponseGetFriendsMessage response) =>
        onResponseGetFriends.Raise(context, code, response);

    /// <summary>
    /// Adding a friend and sending a request are answered by separate events; a screen that offers
    /// both has to listen to both.
    /// </summary>
    public static void ResponseAddFriend(ResponseContext context, ResponseCode code, ResponseAddFriendMessage response) =>
        onResponseAddFriend.Raise(context, code, response);

    public static void ResponseRemoveFriend(ResponseContext context, ResponseCode code, ResponseRemoveFriendMessage response) =>
        onResponseRemoveFriend.Raise(context, code, response);

    public static void ResponseSendFriendRequest(ResponseContext context, ResponseCode code, ResponseSendFriendRequestMessage response) =>
        onResponseSendFriendRequest.Raise(context, code, response);

    /// <summary>
    /// Only this event is raised: the lists of friends and of requests aren't announced anew from
    /// here.
    /// </summary>
    public static void ResponseAcceptFriendRequest(ResponseContext context, ResponseCode code, ResponseAcceptFriendRequestMessage response) =>
        onResponseAcceptFriendRequest.Raise(context, code, response);

    public static void ResponseDeclineFriendRequest(ResponseContext context, ResponseCode code, ResponseDeclineFriendRequestMessage response) =>
        onResponseDeclineFriendRequest.Raise(context, code, response);

    public static void ResponseGetFriendRequests(ResponseContext context, ResponseCode code, ResponseGetFriendRequestsMessage response) =>
        onResponseGetFriendRequests.Raise(context, code, response);

    /// <summary>
    /// Goes through Raise as the answers do, so a change to Raise affects this notification as
    /// well.
    /// </summary>
    public static void ResponseFriendRequestNotification(ResponseContext context, ResponseCode code, ResponseFriendRequestNotificationMessage response) =>
        onResponseFriendRequestNotification.Raise(context, code, response);
}
