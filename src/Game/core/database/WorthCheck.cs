namespace Torvane;

/// <summary>Refuses what does less than its price or its text promises, or nothing at all.</summary>
internal sealed class WorthCheck : IContentCheck
{
    /// <summary>What costs so many times as much must not be worse.</summary>
    private const int MuchDearer = 3;

    private readonly List<BaseItem> items = [];
    private readonly List<MonsterCharacter> monsters = [];
    private readonly List<BaseSkill> skills = [];
    private readonly List<FoodCraftFormula> dishes = [];
    private readonly List<NpcSellItem> offers = [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        switch (asset)
        {
            case BaseItem item:
                items.Add(item);
                break;
            case MonsterCharacter monster:
                monsters.Add(monster);
                if (monster.armors is { Length: > 0 })
                    yield return "a monster's 'armors' protect it from nothing";
                break;
            case BaseSkill skill:
                skills.Add(skill);
                break;
            case FoodCraftFormula dish:
                dishes.Add(dish);
                break;
            case NpcDialog dialog:
                offers.AddRange(dialog.sellItems.Where(offer => offer.sellPrices is not { Length: > 0 }));
                break;
            case GuildSkill skill when skill.GetDecreaseExpLostPercentage(skill.maxLevel) > 1:
                yield return "the skill saves more than is lost: 'decreaseExpLostPercentage' is a share of 1";
                break;
            case SocialSystemSetting social when social.guildBenefitDatas.Length > new GuildData { level = social.GuildExpTree.Length + 1 }.Tier:
                yield return "no guild reaches the last of 'guildBenefitDatas'";
                break;
        }
    }

    public IEnumerable<string> CheckAll() => [.. CheckTiers(), .. CheckKnives(), .. CheckSkills(), .. CheckReforging(), .. CheckBottles()];

    // Arrows have the tier of their bow.
    private IEnumerable<string> CheckTiers() =>
        from kind in items.OfType<BaseEquipmentItem>().Where(item => item is not WeaponItem { WeaponType.RequireAmmoType: not null })
            .GroupBy(item => item is ArmorItem armour ? (object?)armour.ArmorType : item.ItemType)
        let cheapest = kind.Where(HasTier).Select(item => item.SellPrice).DefaultIfEmpty(int.MaxValue / MuchDearer).Min()
        from item in kind
        where !HasTier(item) && item.SellPrice > cheapest * MuchDearer
        select $"'{item.Id}' is far dearer than others of its kind, but has no tier, so it does less";

    private IEnumerable<string> CheckKnives()
    {
        var best = items.OfType<WeaponItem>().Where(weapon => weapon.WeaponType?.Id == "Knife").Select(knife => knife.tier).DefaultIfEmpty().Max();
        return monsters.Where(monster => monster.SkinningRewards.Length > 0 && monster.Tier > best)
            .Select(monster => $"no knife skins '{monster.Id}': its tier is {monster.Tier}, that of the best knife {best}");
    }

    private IEnumerable<string> CheckSkills() => skills
        .Where(skill => skill.lockUpgrade && skill.maxLevel > 1 && !dishes.Exists(dish => dish.itemCraft.requireSkill == skill.DefaultTitle))
        .Select(skill => $"the skill '{skill.Id}' rises by cooking only, and no dish asks for it");

    private IEnumerable<string> CheckReforging() => items
        .Where(item => item.reforgedItem.Exists() && GameUtils.GetRarity(item.itemRefine) < GameUtils.Epic)
        .Select(item => $"nobody can choose '{item.Id}' for reforging: the name of its refine table tells no rarity from epic on");

    private IEnumerable<string> CheckBottles() =>
        from offer in offers
        where offer.item is LiquidContainerItem
        let bottle = (LiquidContainerItem)offer.item!
        where items.Exists(item => item is LiquidWithContainerItem full
            && full.ContainerItemId == bottle.Id && full.SellPrice * bottle.ContainUnit > offer.sellPrice)
        select $"'{bottle.Id}' is sold for {offer.sellPrice}, and bought back for more when it's filled";

    private static bool HasTier(BaseItem item) => item.rarity + item.tier >= 1;
}
