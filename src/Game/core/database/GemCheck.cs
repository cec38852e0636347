namespace Torvane;

/// <summary>Refuses gems that fit nothing which can be worn by the time they are given for a quest.</summary>
internal sealed class GemCheck : IContentCheck
{
    private readonly List<BaseEquipmentItem> things = [];
    private readonly List<(SocketEnhancerItem Gem, int Level, string From)> gifts = [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is BaseEquipmentItem { MaxSocket: > 0 } thing)
            things.Add(thing);
        else if (asset is SocketEnhancerItem gem)
            gifts.Add((gem, int.MaxValue, "anywhere"));
        else if (asset is Quest quest)
            gifts.AddRange(quest.rewardItems.Concat(quest.selectableRewardItems).Select(reward => reward.item).OfType<SocketEnhancerItem>()
                .Select(reward => (reward, Math.Max(1, quest.requirement.minLevel), $"with the quest '{quest.Id}'")));
        return [];
    }

    public IEnumerable<string> CheckAll() =>
        from gift in gifts
        where !things.Exists(thing => gift.Gem.Fits(thing) && thing.requirement.level <= gift.Level)
        select $"'{gift.Gem.Id}' fits nothing that can be worn by whoever gets it {gift.From}";
}
