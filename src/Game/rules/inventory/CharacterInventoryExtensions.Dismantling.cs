/*
 * Takes inventory items apart for gold, items and currencies. Dismantle works in two passes:
 * VerifyDismantleItem tries each entry on a simulated inventory and notes its returns, then the
 * same steps are carried out on the character. A refusal in the first pass ends the request before
 * the character's items, currencies or gold are touched. Both public ways in ask first whether the
 * service is offered, and the one for several places hands them over from last to first.
 */
namespace Torvane;

public static partial class CharacterInventoryExtensions
{
    /// <summary>
    /// The &amp;&amp; stops at a refused service, so its message is the one the caller gets.
    /// </summary>
    public static bool DismantleItem(this IPlayerCharacterData character, int index, int amount, out UITextKeys gameMessage) =>
        IsServiceOffered(out gameMessage) && character.Dismantle([(index, amount)], out gameMessage);

    /// <summary>All that lies at these places, or nothing.</summary>
    public static bool DismantleItems(this IPlayerCharacterData character, int[] selectedIndexes, out UITextKeys gameMessage) =>
        IsServiceOffered(out gameMessage)
        && character.Dismantle(
            [.. character.FromLastToFirst(selectedIndexes).Select(index => (index, character.NonEquipItems.ElementAtOrDefault(index)?.amount ?? 0))],
            out gameMessage
        );

    /// <summary>
    /// Whether an item can be taken apart, and what comes of it. Everything happens in a copy of the inventory, so that
    /// several can be asked for in a row.
    /// </summary>
    public static bool VerifyDismantleItem(
        this IPlayerCharacterData character,
        int index,
        int amount,
        List<CharacterItem> simulatingNonEquipItems,
        out UITextKeys gameMessage,
        out int returningGold,
        out List<ItemAmount> returningItems,
        out List<CurrencyAmount> returningCurrencies
    )
    {
        (returningGold, returningItems, returningCurrencies) = (0, [], []);
        if (!CanTake(character.NonEquipItems, index, amount, out gameMessage))
        {
            // CanTake names an index error for an empty slot too. A place within the list is
            // reported as too few items instead, and the index error stays for places outside it.
            if (index >= 0 && index < character.NonEquipItems.Count)
                gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
            return false;
        }
        // Taken from the real inventory, so its amount and data are still whole after the
        // simulated take-out below.
        var dismantling = character.NonEquipItems[index];
        if (!GameInstance.Singleton.dismantleFilter.Filter(dismantling))
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_INVALID_ITEM_DATA);
        // A copied list shares its entries with the real one.
        for (var i = 0; i < simulatingNonEquipItems.Count; i++)
            simulatingNonEquipItems[i] = simulatingNonEquipItems[i].Clone();
        var isLimitSlot = GameInstance.Singleton.IsLimitInventorySlot;
        // From here on the simulated list has changed, even if the room check below refuses. After
        // a false it must not be used for further tries; Dismantle gives it up at once.
        if (!simulatingNonEquipItems.TakeOutItemsByIndex(index, amount, isLimitSlot, false, out _))
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
        BaseItem.GetDismantleReturnItems(dismantling, amount, out returningItems, out returningCurrencies);
        var caches = character.GetCaches();
        // Room is measured after the item has left the simulated list, so the slot it frees counts
        // for what comes back.
        var overflows = simulatingNonEquipItems.IncreasingItemsWillOverwhelming(
            returningItems,
            GameInstance.Singleton.IsLimitInventoryWeight,
            caches.LimitItemWeight,
            caches.TotalItemWeight,
            isLimitSlot,
            caches.LimitItemSlot
        );
        if (overflows)
        {
            returningItems.Clear();
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        }
        simulatingNonEquipItems.IncreaseItems(returningItems);
        // Multiplied as long and capped: 3 pieces at 50 give 150, while 100,000 at 50,000 would be
        // 5,000,000,000 and give 2,147,483,647.
        returningGold = (int)Math.Min(int.MaxValue, (long)amount * dismantling.GetItem()!.DismantleReturnGold);
        return true;
    }

    /// <summary>
    /// Expects indexes from last to first and each one once, because amounts are checked against
    /// the real inventory, which doesn't shrink during the trial.
    /// </summary>
    private static bool Dismantle(this IPlayerCharacterData character, List<(int Index, int Amount)> dismantled, out UITextKeys gameMessage)
    {
        // Stands for an empty list, where no check runs to set a message and the method ends with
        // false. Otherwise each check overwrites it.
        gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
        List<CharacterItem> simulated = [.. character.NonEquipItems];
        var returns = new List<(int Gold, List<ItemAmount> Items, List<CurrencyAmount> Currencies)>();
        foreach (var (index, amount) in dismantled)
        {
            if (!character.VerifyDismantleItem(index, amount, simulated, out gameMessage, out var gold, out var items, out var currencies))
                return false;
            returns.Add((gold, items, currencies));
        }
        // Step by step as it was tried, so that everything finds the room that it found there.
        for (var i = 0; i < dismantled.Count; i++)
        {
            character.TakeOutItemsByIndex(dismantled[i].Index, dismantled[i].Amount, false);
            character.IncreaseItems(returns[i].Items);
            character.IncreaseCurrencies(returns[i].Currencies);
            character.Gold = GenericUtils.Increase(character.Gold, returns[i].Gold);
        }
        // Left until every entry is done, so that the places still to come aren't disturbed.
        character.FillEmptySlots();
        return dismantled.Count > 0;
    }
}
