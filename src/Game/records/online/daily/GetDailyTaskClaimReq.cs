/*
 * Names the user whose daily task reward is being claimed.
 */
namespace Torvane;

public partial struct GetDailyTaskClaimReq : IDatabaseRecord
{
    public string? UserId { get; set; }
}
