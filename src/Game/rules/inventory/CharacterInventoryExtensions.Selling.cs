/*
 * Sells inventory items to a merchant, one place or several at once. Both ways in ask whether the
 * service is offered and then CanSell; Sell takes the item out and pays for it. SellItems checks
 * every place before it sells the first, so one refusal leaves all of them unsold. Empty slots are
 * filled after the last sale, since the indexes must hold until then.
 */
namespace Torvane;

public static partial class CharacterInventoryExtensions
{
    public static bool SellItem(this IPlayerCharacterData character, int index, int amount, out UITextKeys gameMessage)
    {
        if (!IsServiceOffered(out gameMessage) || !CanSell(character, index, amount, out gameMessage))
            return false;
        Sell(character, index, amount);
        character.FillEmptySlots();
        return true;
    }

    /// <summary>All that lies at these places, or nothing.</summary>
    public static bool SellItems(this IPlayerCharacterData character, int[] selectedIndexes, out UITextKeys gameMessage)
    {
        if (!IsServiceOffered(out gameMessage))
            return false;
        // [2, 5, 2] becomes [5, 2]. Null or too long a list becomes empty, skips both loops and
        // ends in the invalid index message.
        var indexes = character.FromLastToFirst(selectedIndexes);
        foreach (var index in indexes)
        {
            // A place outside the list gives amount 0, but CanTake looks at the index first and
            // reports that.
            if (!CanSell(character, index, character.NonEquipItems.ElementAtOrDefault(index)?.amount ?? 0, out gameMessage))
                return false;
        }
        foreach (var index in indexes)
            Sell(character, index, character.NonEquipItems[index].amount);
        character.FillEmptySlots();
        return indexes.Count > 0 || Refuse(out gameMessage, UITextKeys.UI_ERROR_INVALID_ITEM_INDEX);
    }

    /// <summary>
    /// CanTake has to come first, because the entry is read by index right after it.
    /// </summary>
    private static bool CanSell(IPlayerCharacterData character, int index, int amount, out UITextKeys gameMessage) =>
        CanTake(character.NonEquipItems, index, amount, out gameMessage)
        && (!character.NonEquipItems[index].GetItem()!.RestrictSelling
            || Refuse(out gameMessage, UITextKeys.UI_ERROR_ITEM_SELLING_RESTRICTED));

    /// <summary>
    /// Expects that CanSell has passed. The item is read before the take-out, since its place may
    /// be empty afterwards, and payment depends on the take-out succeeding.
    /// </summary>
    private static void Sell(IPlayerCharacterData character, int index, int amount)
    {
        using var _ = InventoryLog.Within(nameof(SellItem));
        var item = character.NonEquipItems[index].GetItem()!;
        if (character.TakeOutItemsByIndex(index, amount, false))
            GameInstance.Singleton.GameplayRule.IncreaseCurrenciesWhenSellItem(character, item, amount);
    }

    /// <summary>
    /// In this order places stay right while what lies there goes; nobody gets anything twice for naming it twice. None if there are more
    /// than the bag has.
    /// </summary>
    private static List<int> FromLastToFirst(this IPlayerCharacterData character, int[]? selectedIndexes) =>
        selectedIndexes is null || selectedIndexes.Length > character.NonEquipItems.Count ? [] : [.. selectedIndexes.Distinct().OrderDescending()];
}
