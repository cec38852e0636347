/*
 * Shows on a badge how many letters wait: Refresh asks the server, and the count is set when the
 * answer calls back. Without mail handlers it is 0 at once.
 */
using Engine.Net;

namespace Torvane;

/// <summary>How many letters wait.</summary>
public partial class UIMailNotification : CountBadge
{
    public override void Refresh()
    {
        if (GameInstance.ClientMailHandlers is { } handlers)
            handlers.RequestMailNotification(MailNotificationCallback);
        else
            SetNotificationCount(0);
    }

    private void MailNotificationCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseMailNotificationMessage response)
    {
        ClientMailActions.ResponseMailNotification(requestHandler, responseCode, response);
        // The badge may be gone by the time the answer comes.
        if (this.Exists())
            SetNotificationCount(response.notificationCount);
    }
}
