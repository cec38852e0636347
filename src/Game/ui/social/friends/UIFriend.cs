using Engine.Net;

namespace Torvane;

public partial class UIFriend : SocialList
{
    protected override AuthoredEvent[] OwnChanges => [onFriendRemoved];

    public void Refresh() => GameInstance.ClientFriendHandlers?.RequestGetFriends(GetFriendsCallback);

    public void UpdateFriendsUIs(List<SocialCharacterData>? friends) => ShowList(friends);

    protected override AuthoredEvent[] ChangesBy(UISocialCharacter row) => [row.onFriendRemoved];

    protected override void AskAgain() => Refresh();

    public void GetFriendsCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseGetFriendsMessage response)
    {
        ClientFriendActions.ResponseGetFriends(requestHandler, responseCode, response);
        if (responseCode == ResponseCode.Success)
            UpdateFriendsUIs(response.friends);
    }
}
