namespace Torvane;

public static partial class CharacterInventoryExtensions
{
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
            if (index >= 0 && index < character.NonEquipItems.Count)
                gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
            return false;
        }
        var dismantling = character.NonEquipItems[index];
        if (!GameInstance.Singleton.dismantleFilter.Filter(dismantling))
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_INVALID_ITEM_DATA);
        // A copied list shares its entries with the real one.
        for (var i = 0; i < simulatingNonEquipItems.Count; i++)
            simulatingNonEquipItems[i] = simulatingNonEquipItems[i].Clone();
        var isLimitSlot = GameInstance.Singleton.IsLimitInventorySlot;
        if (!simulatingNonEquipItems.DecreaseItemsByIndex(index, amount, isLimitSlot, false))
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
        BaseItem.GetDismantleReturnItems(dismantling, amount, out returningItems, out returningCurrencies);
        var caches = character.GetCaches();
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
        returningGold = (int)Math.Min(int.MaxValue, (long)amount * dismantling.GetItem()!.DismantleReturnGold);
        return true;
    }
}
