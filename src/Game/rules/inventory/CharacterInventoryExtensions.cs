namespace Torvane;

/// <summary>What a character puts on, takes off and moves between its slots.</summary>
public static partial class CharacterInventoryExtensions
{
    public static bool SwapOrMergeItem(this ICharacterData character, int fromIndex, int toIndex, out UITextKeys gameMessage)
    {
        var items = character.NonEquipItems;
        if (fromIndex < 0 || toIndex < 0 || fromIndex >= items.Count || toIndex >= items.Count || fromIndex == toIndex)
        {
            gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
            return false;
        }
        gameMessage = UITextKeys.NONE;
        var (from, to) = (items[fromIndex], items[toIndex]);
        if (from.dataId != to.dataId || from.IsEmptySlot() || to.IsEmptySlot() || IsFull(from) || IsFull(to))
        {
            items[fromIndex] = to;
            items[toIndex] = from;
            return true;
        }
        var moved = Math.Min(from.amount, to.GetMaxStack() - to.amount);
        to.amount += moved;
        from.amount -= moved;
        items[toIndex] = to;
        if (from.amount > 0)
        {
            items[fromIndex] = from;
            return true;
        }
        items.ClearSlot(fromIndex);
        character.FillEmptySlots();
        return true;
    }

    private static bool IsFull(CharacterItem item) => item.amount >= item.GetMaxStack();

    /// <summary>A list with slots keeps the slot.</summary>
    private static void ClearSlot(this IList<CharacterItem> items, int index)
    {
        if (GameInstance.Singleton.IsLimitInventorySlot)
            items[index] = CharacterItem.Empty;
        else
            items.RemoveAt(index);
    }
}
