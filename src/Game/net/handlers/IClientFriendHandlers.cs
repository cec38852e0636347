/*
 * Declares the requests for finding characters, keeping friends and dealing with friend requests.
 * Each answer goes to an optional callback with a type of its own.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientFriendHandlers
{
    bool RequestFindCharacters(RequestFindCharactersMessage data, ResponseCallback<ResponseSocialCharacterListMessage>? callback);

    bool RequestGetFriends(ResponseCallback<ResponseGetFriendsMessage>? callback);

    /// <summary>
    /// Adding a friend and sending a friend request are separate calls with separate types, so
    /// their callbacks can't be exchanged.
    /// </summary>
    bool RequestAddFriend(RequestAddFriendMessage data, ResponseCallback<ResponseAddFriendMessage>? callback);

    bool RequestRemoveFriend(RequestRemoveFriendMessage data, ResponseCallback<ResponseRemoveFriendMessage>? callback);

    bool RequestSendFriendRequest(RequestSendFriendRequestMessage data, ResponseCallback<ResponseSendFriendRequestMessage>? callback);

    bool RequestAcceptFriendRequest(RequestAcceptFriendRequestMessage data, ResponseCallback<ResponseAcceptFriendRequestMessage>? callback);

    bool RequestDeclineFriendRequest(RequestDeclineFriendRequestMessage data, ResponseCallback<ResponseDeclineFriendRequestMessage>? callback);

    bool RequestGetFriendRequests(ResponseCallback<ResponseGetFriendRequestsMessage>? callback);

    /// <summary>
    /// Despite its name this is a request too: the notification comes as an answer to the callback.
    /// </summary>
    bool RequestFriendRequestNotification(ResponseCallback<ResponseFriendRequestNotificationMessage>? callback);
}
