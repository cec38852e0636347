/*
 * Names the user whose mail notifications are to be counted.
 */
namespace Torvane;

public partial struct GetMailNotificationReq : IDatabaseRecord
{
    public string? UserId { get; set; }
}
