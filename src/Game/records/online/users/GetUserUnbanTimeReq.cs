/*
 * Names the user whose unban time is asked for.
 */
namespace Torvane;

public partial struct GetUserUnbanTimeReq : IDatabaseRecord
{
    public string? UserId { get; set; }
}
