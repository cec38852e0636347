using Engine.Net;

namespace Torvane;

/// <summary>Who wants to be friends with the player.</summary>
public partial class UIFriendRequest : SocialList
{
    protected override AuthoredEvent[] OwnChanges => [onFriendRequestAccepted, onFriendRequestDeclined];

    public void Refresh()
    {
        GameInstance.ClientFriendHandlers?.RequestGetFriendRequests(GetFriendRequestsCallback);
        CountBadge.RefreshAll<UIFriendRequestNotification>();
    }

    public void UpdateFriendRequestsUIs(List<SocialCharacterData>? friendRequests) => ShowList(friendRequests);

    protected override AuthoredEvent[] ChangesBy(UISocialCharacter row) => [row.onFriendRequestAccepted, row.onFriendRequestDeclined];

    protected override void AskAgain() => Refresh();

    public void GetFriendRequestsCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseGetFriendRequestsMessage response)
    {
        ClientFriendActions.ResponseGetFriendRequests(requestHandler, responseCode, response);
        if (responseCode == ResponseCode.Success)
            UpdateFriendRequestsUIs(response.friendRequests);
    }
}
