namespace Torvane;

// The things that it gives.
public partial class Quest
{
    private const int LevelsPerStep = 2;
    private const int MostSteps = 3;

    /// <summary>Whoever is paid has refined what he wears by then, so gear comes refined, too: a new plain one would be worth less.</summary>
    public CharacterItem MakeReward(BaseItem item, int amount) =>
        CharacterItem.Create(item, item.IsEquipment() && item.MaxLevel > 1 ? 1 + Math.Min(requirement.minLevel / LevelsPerStep, MostSteps) : 1, amount);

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
