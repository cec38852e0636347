namespace Play;

/// <summary>Has a house built, one step after the other, of what carters sell, and keeps most of the gold for the road.</summary>
public sealed class AutomaticBuilder
{
    private const int LeastLevel = 8;

    /// <summary>Gold for one of what houses are built of; <see cref="AutomaticShopper"/> knows what things cost.</summary>
    private const int PriceOfCurrency = 2;

    private double nextVisit;

    private static BasePlayerCharacterEntity Hero => GameInstance.PlayingCharacterEntity!;

    public void Visit()
    {
        if (Time.UnscaledNow < nextVisit || Hero.Level < LeastLevel || GameInstance.HouseData is not { } house)
            return;
        nextVisit = Time.UnscaledNow + 20;
        if (Hero.BuildRoomId != 0)
        {
            if (Hero.BuildCompletedTime <= Time.EventNow.Ticks)
                Hero.CallServerBuildRoomCompleted();
            return;
        }
        var level = LevelOf(house);
        var next = Hero.Skills.Select(skill => skill.GetSkill()).Concat(Hero.GetDatabase()!.CacheSkillLevels.Keys).OfType<HomeSkill>().Distinct()
            .Where(room => room != house && LevelOf(room) < level).MinBy(LevelOf) ?? house;
        if (!TryBuyMaterials(next))
            return;
        if (level == 0)
            Hero.CallServerToActivateHomeSystem(false);
        else
            Hero.CallServerUpgradeHomeSkill(next.DataId, false);
    }

    private static int LevelOf(HomeSkill room) => Hero.IndexOfSkill(room.DataId) is >= 0 and var index ? Hero.Skills[index].level : 0;

    private static bool TryBuyMaterials(HomeSkill room)
    {
        var level = LevelOf(room);
        var (currencies, items) = (room.GetRequireCurrencyAmounts(level), room.GetRequireItemAmounts(level));
        var price = currencies.Values.Sum() * PriceOfCurrency + items.Sum(item => AutomaticShopper.Price(item.Key) * item.Value);
        if (Hero.Level < room.GetRequireCharacterLevel(level) || Hero.Gold < 4 * (price + room.GetRequireCharacterGold(level)))
            return false;
        Hero.Gold -= price;
        foreach (var (currency, amount) in currencies)
            Hero.IncreaseCurrency(currency, amount);
        foreach (var (item, amount) in items)
            Hero.AddOrSetNonEquipItems(CharacterItem.Create(item, 1, amount));
        return true;
    }
}
