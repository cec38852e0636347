/*
 * Lists the item ids given as a daily task reward; the array may be null.
 */
namespace Torvane;

public partial struct GetDailyTaskClaimResp : IDatabaseRecord
{
    public int[]? rewardItemIds;
}
