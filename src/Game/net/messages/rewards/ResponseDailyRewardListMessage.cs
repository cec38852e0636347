/*
 * Carries the daily rewards, one DailyRewardData for each day listed, in a list that starts empty.
 */
namespace Torvane;

public partial class ResponseDailyRewardListMessage : ResponseMessageWithData
{
    public List<DailyRewardData> dailyRewards = [];
}
