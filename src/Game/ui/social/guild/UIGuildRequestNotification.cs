/*
 * Shows the number of pending join requests on a badge. Refresh asks the server for it, and the
 * callback writes the answer.
 */
using Engine.Net;

namespace Torvane;

/// <summary>How many want to join the guild.</summary>
public partial class UIGuildRequestNotification : CountBadge
{
    public override void Refresh()
    {
        // Without handlers no answer can come, so the badge is set to zero at once.
        if (GameInstance.ClientGuildHandlers is { } handlers)
            handlers.RequestGuildRequestNotification(GuildRequestNotificationCallback);
        else
            SetNotificationCount(0);
    }

    public void GuildRequestNotificationCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseGuildRequestNotificationMessage response)
    {
        ClientGuildActions.ResponseGuildRequestNotification(requestHandler, responseCode, response);
        if (this.Exists())
            SetNotificationCount(response.notificationCount);
    }
}
