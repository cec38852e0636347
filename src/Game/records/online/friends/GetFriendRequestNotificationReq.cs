/*
 * Names the character whose friend requests are to be counted.
 */
namespace Torvane;

public partial struct GetFriendRequestNotificationReq : IDatabaseRecord
{
    public string? CharacterId { get; set; }
}
