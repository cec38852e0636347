using Engine.Net;

namespace Torvane;

/// <summary>How many want to be friends.</summary>
public partial class UIFriendRequestNotification : CountBadge
{
    public override void Refresh()
    {
        if (GameInstance.ClientFriendHandlers is { } handlers)
            handlers.RequestFriendRequestNotification(FriendRequestNotificationCallback);
        else
            SetNotificationCount(0);
    }

    public void FriendRequestNotificationCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseFriendRequestNotificationMessage response)
    {
        ClientFriendActions.ResponseFriendRequestNotification(requestHandler, responseCode, response);
        if (this.Exists())
            SetNotificationCount(response.notificationCount);
    }
}
