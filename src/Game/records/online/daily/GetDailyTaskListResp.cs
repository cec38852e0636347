/*
 * Carries the daily rewards as a list that stays null until set.
 */
namespace Torvane;

public partial struct GetDailyTaskListResp : IDatabaseRecord
{
    public List<DailyRewardData>? DailyRewardList;
}
