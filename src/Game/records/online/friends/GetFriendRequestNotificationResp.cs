/*
 * Carries the count behind a friend request notification, not the requests.
 */
namespace Torvane;

public partial struct GetFriendRequestNotificationResp : IDatabaseRecord
{
    public int NotificationCount { get; set; }
}
