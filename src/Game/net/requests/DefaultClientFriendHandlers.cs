/*
 * Carries the friend list's requests to the server: finding characters, keeping friends, and
 * sending, accepting or declining friend requests. Each method passes its message type, payload
 * and callback straight to SendRequest and returns what that returns. No friend list is kept here,
 * so a caller that wants fresh data after a change has to ask for it or use the response.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientFriendHandlers : ClientRequests, IClientFriendHandlers
{
    /// <summary>
    /// The answer is a general social character list, not a type named after this request as in the
    /// methods below.
    /// </summary>
    public bool RequestFindCharacters(RequestFindCharactersMessage data, ResponseCallback<ResponseSocialCharacterListMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.FindCharacters, data, callback);

    public bool RequestGetFriends(ResponseCallback<ResponseGetFriendsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.GetFriends, default(EmptyMessage), callback);

    public bool RequestAddFriend(RequestAddFriendMessage data, ResponseCallback<ResponseAddFriendMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.AddFriend, data, callback);

    public bool RequestRemoveFriend(RequestRemoveFriendMessage data, ResponseCallback<ResponseRemoveFriendMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.RemoveFriend, data, callback);

    /// <summary>
    /// Goes out under its own message type, apart from AddFriend, though both take a payload and
    /// answer through a callback.
    /// </summary>
    public bool RequestSendFriendRequest(RequestSendFriendRequestMessage data, ResponseCallback<ResponseSendFriendRequestMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.SendFriendRequest, data, callback);

    public bool RequestAcceptFriendRequest(RequestAcceptFriendRequestMessage data, ResponseCallback<ResponseAcceptFriendRequestMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.AcceptFriendRequest, data, callback);

    public bool RequestDeclineFriendRequest(RequestDeclineFriendRequestMessage data, ResponseCallback<ResponseDeclineFriendRequestMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DeclineFriendRequest, data, callback);

    public bool RequestGetFriendRequests(ResponseCallback<ResponseGetFriendRequestsMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.GetFriendRequests, default(EmptyMessage), callback);

    /// <summary>
    /// A separate question from GetFriendRequests, with its own response type; neither needs a
    /// payload.
    /// </summary>
    public bool RequestFriendRequestNotification(ResponseCallback<ResponseFriendRequestNotificationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.FriendRequestNotification, default(EmptyMessage), callback);
}
