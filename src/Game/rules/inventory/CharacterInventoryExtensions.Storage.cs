/*
 * Moves items between a storage and a character, and swaps a stored item with a worn one. Each
 * move checks the request, works on a clone, puts that into its new place and takes the amount
 * from the old place last, so that a refused move costs the source nothing. The swap writes the
 * clone into the equipment and puts what was worn into the storage place it came from. The small
 * helpers at the end hold the checks that these methods share, and Refuse and CanTake also serve
 * buying, selling and dismantling.
 */
namespace Torvane;

public static partial class CharacterInventoryExtensions
{
    public static bool MoveItemFromStorage(
        this IPlayerCharacterData character,
        StorageId storageId,
        bool storageIsLimitSlot,
        int storageSlotLimit,
        IList<CharacterItem> storageItems,
        int storageItemIndex,
        int storageItemAmount,
        InventoryType inventoryType,
        int inventoryItemIndex,
        byte equipSlotIndexOrWeaponSet,
        out UITextKeys gameMessage
    )
    {
        using var _ = InventoryLog.Within(nameof(MoveItemFromStorage));
        // Goods from a storage go to the inventory by this way; equipping straight from it is the
        // work of SwapStorageItemWithEquipmentItem.
        if (inventoryType is InventoryType.EquipItems or InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft)
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED);
        if (!CanTake(storageItems, storageItemIndex, storageItemAmount, out gameMessage))
            return false;
        // Cloned because the amount is changed next. Moving 4 out of a stack of 10 must leave the
        // stored entry at 10 until the take-out lowers it to 6.
        var movingItem = storageItems[storageItemIndex].Clone(true);
        movingItem.amount = storageItemAmount;
        // A named place whose entry has another dataId has to be empty, and the item is then put
        // exactly there. With the same dataId, or an index outside the list such as -1, the item
        // is added wherever IncreaseItems finds room.
        if (IsOtherEntry(character.NonEquipItems, inventoryItemIndex, movingItem))
        {
            if (!character.NonEquipItems[inventoryItemIndex].IsEmptySlot())
                return Refuse(out gameMessage, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
            character.NonEquipItems[inventoryItemIndex] = movingItem;
        }
        else if (character.IncreasingItemsWillOverwhelming(movingItem.dataId, movingItem.amount) || !character.IncreaseItems(movingItem))
        {
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        }
        // Taken out after the item has found its place, since each refusal above returns with the
        // stored amount untouched.
        storageItems.TakeOutItemsByIndex(storageItemIndex, storageItemAmount, storageIsLimitSlot, true, out var _);
        storageItems.FillEmptySlots(storageIsLimitSlot, storageSlotLimit);
        character.FillEmptySlots();
        return true;
    }

    public static bool MoveItemToStorage(
        this IPlayerCharacterData character,
        StorageId storageId,
        bool storageIsLimitWeight,
        float storageWeightLimit,
        bool storageIsLimitSlot,
        int storageSlotLimit,
        IList<CharacterItem> storageItems,
        int storageItemIndex,
        InventoryType inventoryType,
        int inventoryItemIndex,
        int inventoryItemAmount,
        byte equipSlotIndexOrWeaponSet,
        out UITextKeys gameMessage,
        out CharacterItem? movingItem
    )
    {
        using var _ = InventoryLog.Within(nameof(MoveItemToStorage));
        movingItem = null;
        character.FillWeaponSetsIfNeeded(ResolveWeaponSet(character, equipSlotIndexOrWeaponSet));
        if (inventoryType != InventoryType.NonEquipItems)
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED);
        if (!CanTake(character.NonEquipItems, inventoryItemIndex, inventoryItemAmount, out gameMessage))
            return false;
        // From here on movingItem is set even if a later check refuses, so callers must go by the
        // return value to learn whether anything moved.
        movingItem = character.NonEquipItems[inventoryItemIndex].Clone(true);
        movingItem.amount = inventoryItemAmount;
        var item = movingItem.GetItem()!;
        // The && binds tighter than the ||: restrictStorage keeps an item out of every storage,
        // restrictDealing out of those that aren't of type Player.
        if (item.restrictStorage || item.restrictDealing && storageId.storageType != StorageType.Player)
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED);
        if (IsOtherEntry(storageItems, storageItemIndex, movingItem))
        {
            if (!storageItems[storageItemIndex].IsEmptySlot())
                return Refuse(out gameMessage, UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED);
            storageItems[storageItemIndex] = movingItem;
        }
        else
        {
            // Measured against the storage's own weight and limits, not the character's.
            // IncreaseItems runs only if this finds room.
            var overflows = storageItems.IncreasingItemsWillOverwhelming(
                movingItem.dataId,
                movingItem.amount,
                storageIsLimitWeight,
                storageWeightLimit,
                storageItems.GetTotalItemWeight(),
                storageIsLimitSlot,
                storageSlotLimit
            );
            if (overflows || !storageItems.IncreaseItems(movingItem))
                return Refuse(out gameMessage, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        }
        // The inventory gives up the amount once the storage holds it; the other way round, a full
        // storage would lose the item.
        character.TakeOutItemsByIndex(inventoryItemIndex, inventoryItemAmount, true);
        storageItems.FillEmptySlots(storageIsLimitSlot, storageSlotLimit);
        character.FillEmptySlots();
        return true;
    }

    public static bool SwapStorageItemWithEquipmentItem(
        this IPlayerCharacterData character,
        StorageId storageId,
        bool storageIsLimitSlot,
        int storageSlotLimit,
        IList<CharacterItem> storageItems,
        int storageItemIndex,
        InventoryType inventoryType,
        byte equipSlotIndexOrWeaponSet,
        out UITextKeys gameMessage
    )
    {
        using var _ = InventoryLog.Within(nameof(SwapStorageItemWithEquipmentItem));
        // No amount is asked for, because a swap moves the whole entry.
        if (storageItemIndex < 0 || storageItemIndex >= storageItems.Count || storageItems[storageItemIndex].IsEmptySlot())
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_INVALID_ITEM_INDEX);
        var incoming = storageItems[storageItemIndex].Clone(true);
        // Resolved for the weapon cases. EquipItems uses the raw number instead, as a slot index.
        var weaponSet = ResolveWeaponSet(character, equipSlotIndexOrWeaponSet);
        character.FillWeaponSetsIfNeeded(weaponSet);
        CharacterItem? leaving;
        switch (inventoryType)
        {
            case InventoryType.EquipItems:
                if (!character.CanEquipItem(incoming, equipSlotIndexOrWeaponSet, out gameMessage, out var wornIndex))
                    return false;
                // A negative wornIndex means that nothing is worn there, so the new item is added
                // to the list instead of replacing an entry.
                leaving = wornIndex < 0 ? null : character.EquipItems[wornIndex];
                // What is worn would end up in the storage, so it must be allowed there. This has
                // to be asked before EquipItems is written.
                if (IsBoundToPlayer(leaving, storageId))
                    return Refuse(out gameMessage, UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED);
                incoming.equipSlotIndex = equipSlotIndexOrWeaponSet;
                if (wornIndex < 0)
                    character.EquipItems.Add(incoming);
                else
                    character.EquipItems[wornIndex] = incoming;
                break;
            case InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft:
                var isLeft = inventoryType == InventoryType.EquipWeaponLeft;
                if (!character.CanEquipWeapon(incoming, weaponSet, isLeft, out gameMessage, out var freesRight, out var freesLeft))
                    return false;
                var hands = character.SelectableWeaponSets[weaponSet];
                leaving = isLeft ? hands.leftHand : hands.rightHand;
                // Asked before the other hand is freed, so that a refusal changes nothing.
                if (IsBoundToPlayer(leaving, storageId))
                    return Refuse(out gameMessage, UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED);
                // The item in the chosen hand goes to the storage, but one that must leave the
                // other hand goes to the inventory. A two-handed weapon for the right hand sends
                // the old right weapon to the storage and a shield to the inventory. Validation
                // stays on here, so a full inventory refuses the swap.
                if ((isLeft ? freesRight : freesLeft)
                    && !character.UnEquipWeapon(weaponSet, !isLeft, false, out gameMessage, out var _))
                    return false;
                incoming.equipSlotIndex = weaponSet;
                SetHand(character, weaponSet, isLeft, incoming);
                break;
            default:
                return Refuse(out gameMessage, UITextKeys.UI_ERROR_INVALID_ITEM_DATA);
        }
        // Nothing was worn, so nothing goes back and the stored entry is taken out whole.
        if (leaving.IsEmptySlot())
        {
            storageItems.TakeOutItemsByIndex(storageItemIndex, incoming.amount, storageIsLimitSlot, true, out var _);
            return true;
        }
        // Takes over the very place of the item that was equipped, so the storage needs no free
        // slot. The slot index is reset because the item is no longer worn.
        var stored = leaving!.Clone(true);
        stored.equipSlotIndex = 0;
        storageItems[storageItemIndex] = stored;
        return true;
    }

    /// <summary>
    /// Returns false in every case, so that a check can set its reason and leave in one expression,
    /// also behind || or in a switch arm.
    /// </summary>
    private static bool Refuse(out UITextKeys gameMessage, UITextKeys reason)
    {
        gameMessage = reason;
        return false;
    }

    /// <summary>
    /// The index is checked before the entry is read. For an entry of 5, amounts 1 to 5 pass, while
    /// 0 and 6 are refused as not enough. On true the message is NONE.
    /// </summary>
    private static bool CanTake(IList<CharacterItem> items, int index, int amount, out UITextKeys gameMessage)
    {
        if (index < 0 || index >= items.Count || items[index].IsEmptySlot())
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_INVALID_ITEM_INDEX);
        if (amount < 1 || items[index].amount < amount)
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
        gameMessage = UITextKeys.NONE;
        return true;
    }

    /// <summary>
    /// False for an index outside the list, which callers use to mean any place. True says nothing
    /// about whether the slot is empty; they ask that next.
    /// </summary>
    private static bool IsOtherEntry(IList<CharacterItem> items, int index, CharacterItem movingItem) =>
        index >= 0 && index < items.Count && items[index].dataId != movingItem.dataId;

    /// <summary>
    /// An empty place is not bound, and a storage of type Player takes bound items as well.
    /// </summary>
    private static bool IsBoundToPlayer(CharacterItem? item, StorageId storageId) =>
        storageId.storageType != StorageType.Player && item.NotEmptySlot() && item!.GetItem()!.restrictDealing;

    /// <summary>
    /// With a maxEquipWeaponSet of 2, 0 and 1 are kept, while 2 and above become the set now in
    /// use.
    /// </summary>
    private static byte ResolveWeaponSet(ICharacterData character, byte asked) =>
        asked >= GameInstance.Singleton.maxEquipWeaponSet ? character.EquipWeaponSet : asked;
}
