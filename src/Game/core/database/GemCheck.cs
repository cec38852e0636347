namespace Torvane;

/// <summary>Refuses gems that fit nothing which can be worn by the time they are given for a quest; at first that is what one came with.</summary>
internal sealed class GemCheck : IContentCheck
{
    // By then everybody has found something better.
    private const int Equipped = 5;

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

    public IEnumerable<string> CheckAll()
    {
        var outfits = Assets.LoadAll<PlayerCharacter>("playerClasses").Select(FindOutfit).ToList();
        return from gift in gifts
               where !things.Exists(thing => gift.Gem.Fits(thing) && thing.requirement.level <= gift.Level)
                   || gift.Level < Equipped && !outfits.TrueForAll(outfit => Array.Exists(outfit, gift.Gem.Fits))
               select $"'{gift.Gem.Id}' fits nothing that can be worn by whoever gets it {gift.From}";
    }

    private static BaseEquipmentItem[] FindOutfit(PlayerCharacter beginner) =>
    [
        .. beginner.ArmorItems.Append(beginner.RightHandEquipItem).Append(beginner.LeftHandEquipItem)
            .OfType<BaseEquipmentItem>().Where(thing => thing.MaxSocket > 0),
    ];
}
