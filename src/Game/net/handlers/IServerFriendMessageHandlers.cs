/*
 * Answers requests about friends: finding characters, keeping the list, and the friend requests
 * that come before it. A friend request is sent, then listed or notified, and at last accepted or
 * declined. Replies go through answer.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerFriendMessageHandlers
{
    Task HandleRequestFindCharacters(RequestContext context, RequestFindCharactersMessage request, RequestAnswer<ResponseSocialCharacterListMessage> answer);

    /// <summary>
    /// Empty request: whose friends are meant follows from the context.
    /// </summary>
    Task HandleRequestGetFriends(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGetFriendsMessage> answer);

    /// <summary>
    /// Stands apart from the send and accept pair, with messages of its own.
    /// </summary>
    Task HandleRequestAddFriend(RequestContext context, RequestAddFriendMessage request, RequestAnswer<ResponseAddFriendMessage> answer);

    Task HandleRequestRemoveFriend(RequestContext context, RequestRemoveFriendMessage request, RequestAnswer<ResponseRemoveFriendMessage> answer);

    Task HandleRequestSendFriendRequest(RequestContext context, RequestSendFriendRequestMessage request, RequestAnswer<ResponseSendFriendRequestMessage> answer);

    Task HandleRequestAcceptFriendRequest(RequestContext context, RequestAcceptFriendRequestMessage request, RequestAnswer<ResponseAcceptFriendRequestMessage> answer);

    Task HandleRequestDeclineFriendRequest(RequestContext context, RequestDeclineFriendRequestMessage request, RequestAnswer<ResponseDeclineFriendRequestMessage> answer);

    Task HandleRequestGetFriendRequests(RequestContext context, EmptyMessage request, RequestAnswer<ResponseGetFriendRequestsMessage> answer);

    /// <summary>
    /// Has a response of its own, apart from the list that HandleRequestGetFriendRequests answers
    /// with.
    /// </summary>
    Task HandleRequestFriendRequestNotification(RequestContext context, EmptyMessage request, RequestAnswer<ResponseFriendRequestNotificationMessage> answer);
}
