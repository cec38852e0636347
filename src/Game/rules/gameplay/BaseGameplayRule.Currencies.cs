/*
 * Charges and pays players for trade, refining, repair, crafting and guilds, and puts together the
 * rewards of monsters and quests. A price has a gold part, held against the character's Gold, and
 * usually a list of other currencies. HasEnough and Decrease deal with that list and treat null or
 * empty as nothing to pay. A check and its deduction must get the same arguments, or the price
 * paid is not the one that was checked.
 */
namespace Torvane;

/// <summary>
/// Prices. The checks and the deductions stand side by side; whoever deducts has checked before. Amounts multiply in
/// 64 bits, because a wrapped price would pay the buyer.
/// </summary>
public abstract partial class BaseGameplayRule
{
    /// <summary>
    /// An amount of zero or less is refused first, since its price would be zero or negative and
    /// any purse could meet it. A price of 50,000 times 50,000 is 2,500,000,000, too much for an
    /// int but compared correctly as a long.
    /// </summary>
    public virtual bool CurrenciesEnoughToBuyItem(IPlayerCharacterData character, NpcSellItem sellItem, int amount) =>
        amount > 0 && character.Gold >= (long)sellItem.sellPrice * amount && HasEnough(character, sellItem.sellPrices, amount);

    public virtual void DecreaseCurrenciesWhenBuyItem(IPlayerCharacterData character, NpcSellItem sellItem, int amount)
    {
        // A negative amount would turn the subtraction below into a gain.
        if (amount < 1)
            return;
        character.Gold = ToGold(character.Gold - (long)sellItem.sellPrice * amount);
        Decrease(character, sellItem.sellPrices, amount);
    }

    /// <summary>
    /// Pays in gold only. A purse that would pass int.MaxValue stops there instead of wrapping to a
    /// negative number.
    /// </summary>
    public virtual void IncreaseCurrenciesWhenSellItem(IPlayerCharacterData character, BaseItem item, int amount)
    {
        if (amount > 0)
            character.Gold = ToGold(character.Gold + (long)item.SellPrice * amount);
    }

    /// <summary>
    /// The rate lowers the gold alone; the other currencies are asked in full.
    /// </summary>
    public virtual bool CurrenciesEnoughToRefineItem(IPlayerCharacterData character, ItemRefineLevel refineLevel, float decreaseRate) =>
        character.Gold >= GetRefineItemRequireGold(character, refineLevel, decreaseRate)
        && HasEnough(character, refineLevel.RequireCurrencies, 1);

    public virtual void DecreaseCurrenciesWhenRefineItem(IPlayerCharacterData character, ItemRefineLevel refineLevel, float decreaseRate)
    {
        character.Gold -= GetRefineItemRequireGold(character, refineLevel, decreaseRate);
        Decrease(character, refineLevel.RequireCurrencies, 1);
    }

    /// <summary>
    /// Rounds up, so a fraction is paid by the player: 101 gold at a rate of 0.5 is 50.5 and costs
    /// 51. A rate above 1 gives 0, not a payment to the player.
    /// </summary>
    public virtual int GetRefineItemRequireGold(IPlayerCharacterData character, ItemRefineLevel refineLevel, float decreaseRate) =>
        Math.Max(0, Numbers.CeilToInt(refineLevel.RequireGold - refineLevel.RequireGold * decreaseRate));

    /// <summary>
    /// The reforge must be set. A negative price counts as 0.
    /// </summary>
    public virtual int GetReforgeItemRequireGold(IPlayerCharacterData character, ItemReforge reforgedItem) =>
        Math.Max(0, reforgedItem.reforge!.RequireGold);

    public virtual bool CurrenciesEnoughToRepairItem(IPlayerCharacterData character, ItemRepairPrice repairPrice) =>
        character.Gold >= repairPrice.RequireGold && HasEnough(character, repairPrice.RequireCurrencies, 1);

    public virtual void DecreaseCurrenciesWhenRepairItem(IPlayerCharacterData character, ItemRepairPrice repairPrice)
    {
        character.Gold -= repairPrice.RequireGold;
        Decrease(character, repairPrice.RequireCurrencies, 1);
    }

    /// <summary>The gold is asked once, however many are made.</summary>
    public virtual bool CurrenciesEnoughToCraftItem(IPlayerCharacterData character, ItemCraft itemCraft, int multiply) =>
        character.Gold >= itemCraft.RequireGold && HasEnough(character, itemCraft.RequireCurrencies, multiply);

    /// <summary>
    /// With a multiply of 3 the gold is taken once, while the currencies are taken with a
    /// multiplier of 3.
    /// </summary>
    public virtual void DecreaseCurrenciesWhenCraftItem(IPlayerCharacterData character, ItemCraft itemCraft, int multiply)
    {
        character.Gold -= itemCraft.RequireGold;
        Decrease(character, itemCraft.RequireCurrencies, multiply);
    }

    /// <summary>
    /// Goes past HasEnough because this requirement is a collection with a Count, not an array. It
    /// may be empty but not null.
    /// </summary>
    public virtual bool CurrenciesEnoughToCreateGuild(IPlayerCharacterData character, SocialSystemSetting setting) =>
        character.Gold >= setting.CreateGuildRequiredGold
        && (
            setting.CreateGuildRequireCurrencies.Count == 0
            || character.HasEnoughCurrencyAmounts(setting.CreateGuildRequireCurrencies, out _, out _)
        );

    public virtual void DecreaseCurrenciesWhenCreateGuild(IPlayerCharacterData character, SocialSystemSetting setting)
    {
        character.Gold -= setting.CreateGuildRequiredGold;
        if (setting.CreateGuildRequireCurrencies.Count > 0)
            character.DecreaseCurrencies(setting.CreateGuildRequireCurrencies);
    }

    /// <summary>
    /// Rolled anew on each call, so keep the result if it is needed twice; a quest's reward is
    /// fixed.
    /// </summary>
    public virtual Reward MakeMonsterReward(MonsterCharacter monster, int level) =>
        new() { exp = monster.RandomExp(level), gold = monster.RandomGold(level), currencies = monster.RandomCurrencies() };

    public virtual Reward MakeQuestReward(Quest quest) =>
        new() { exp = quest.rewardExp, gold = quest.rewardGold, currencies = quest.rewardCurrencies };

    /// <summary>
    /// An item that is not equipment has no sockets.
    /// </summary>
    public virtual byte GetItemMaxSocket(IPlayerCharacterData character, CharacterItem characterItem) =>
        characterItem.GetEquipmentItem()?.MaxSocket ?? 0;

    /// <summary>
    /// Needs no check beforehand: a player who has less than the value ends at 0. Characters that
    /// are not players are left alone.
    /// </summary>
    public void DecreaseCurrencies(BaseCharacterEntity character, int value)
    {
        if (character is BasePlayerCharacterEntity player)
            player.Gold = Math.Max(0, GenericUtils.Increase(player.Gold, -value));
    }

    private static bool HasEnough(IPlayerCharacterData character, CurrencyAmount[]? amounts, float multiplier) =>
        amounts is not { Length: > 0 }
        || character.HasEnoughCurrencyAmounts(GameDataHelpers.CombineCurrencies(amounts), out _, out _, multiplier);

    private static void Decrease(IPlayerCharacterData character, CurrencyAmount[]? amounts, float multiplier)
    {
        if (amounts is { Length: > 0 })
            character.DecreaseCurrencies(amounts, multiplier);
    }

    /// <summary>
    /// Clamps before the cast, because an unchecked cast of a long that is too large would keep
    /// only its low 32 bits.
    /// </summary>
    private static int ToGold(long gold) => (int)Math.Clamp(gold, int.MinValue, int.MaxValue);
}
