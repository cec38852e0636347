namespace Torvane;

// The things that it gives.
public partial class Quest
{
    /// <summary>One to choose, one by luck, and what everybody gets. A choice that doesn't exist gives nothing at all.</summary>
    public bool TryMakeRewardItems(byte selectedRewardIndex, out List<ItemAmount> rewards)
    {
        rewards = [];
        if (selectableRewardItems.Length > 0)
        {
            if (selectedRewardIndex >= selectableRewardItems.Length)
                return false;
            rewards.Add(selectableRewardItems[selectedRewardIndex]);
        }
        var prizes = randomRewardItems.Where(entry => entry.CanBeDrawn).Distinct().ToDictionary(entry => entry, entry => entry.randomWeight);
        if (prizes.Count > 0)
        {
            var prize = WeightedRandomizer.From(prizes).TakeOne();
            rewards.Add(new ItemAmount { item = prize.item, amount = prize.DrawAmount() });
        }
        rewards.AddRange(rewardItems);
        return true;
    }
}
