/*
 * Carries the count behind a mail notification, not the mails.
 */
namespace Torvane;

public partial struct GetMailNotificationResp : IDatabaseRecord
{
    public int NotificationCount { get; set; }
}
