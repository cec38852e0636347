/*
 * Answers a claim of daily rewards with the items given, as a list that starts empty.
 */
namespace Torvane;

public partial class ClaimDailyRewardResp : ResponseMessageWithData
{
    public List<RewardedItem> rewardItems = [];
}
