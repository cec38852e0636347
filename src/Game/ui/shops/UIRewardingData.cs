/*
 * Carries one set of gains to UIRewarding, which hides zeros and empty lists.
 */
namespace Torvane;

public record struct UIRewardingData(int rewardExp, int rewardGold, int rewardCash, List<RewardedItem>? rewardItems);
