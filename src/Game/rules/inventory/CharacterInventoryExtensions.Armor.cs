/*
 * Moves armour between the inventory and the worn items. EquipArmor asks CanEquipItem whether the
 * piece fits and which worn piece is in the way, has UnEquipArmor put that one into the inventory,
 * and then settles the slots. Indexes must stay put during the swap, so empty slots are dealt with
 * only at its end.
 */
namespace Torvane;

public static partial class CharacterInventoryExtensions
{
    public static bool CanEquipItem(
        this ICharacterData character,
        CharacterItem equippingItem,
        byte equipSlotIndex,
        out UITextKeys gameMessage,
        out int unEquippingIndex
    )
    {
        // Stays -1 on refusal and also when the position is free, so only the returned bool tells
        // the two apart.
        unEquippingIndex = -1;
        // A slot beyond those of the armour's type would let one wear the same ring many times.
        if (equippingItem.GetArmorItem() is not { ArmorType: { } armorType } armor || equipSlotIndex >= armorType.EquippableSlots)
        {
            gameMessage = UITextKeys.UI_ERROR_CANNOT_EQUIP;
            return false;
        }
        if (!armor.CanEquip(character, equippingItem.level, out gameMessage))
            return false;
        unEquippingIndex = character.IndexOfEquipItemByEquipPosition(armor.GetEquipPosition(), equipSlotIndex);
        return true;
    }

    public static bool EquipArmor(
        this ICharacterData character,
        int nonEquipIndex,
        byte equipSlotIndex,
        out UITextKeys gameMessage
    )
    {
        var items = character.NonEquipItems;
        if (nonEquipIndex < 0 || nonEquipIndex >= items.Count)
        {
            gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
            return false;
        }
        // Held in a variable because its slot may be overwritten before the method is done.
        var equippingItem = items[nonEquipIndex];
        if (!character.CanEquipItem(equippingItem, equipSlotIndex, out gameMessage, out var unEquippingIndex))
            return false;
        var returned = -1;
        // The overweight check is skipped for a swap, and filling empty slots is put off, since it
        // could move entries and make both returned and nonEquipIndex point at the wrong ones.
        if (unEquippingIndex >= 0
            && !character.UnEquipArmor(unEquippingIndex, true, out gameMessage, out returned, fillEmptySlots: false))
            return false;
        equippingItem.equipSlotIndex = equipSlotIndex;
        character.EquipItems.Add(equippingItem);
        // The old piece takes over the slot of the new one. If the armour came from slot 2 and the
        // old piece landed in 7, it moves to 2 and slot 7 is cleared; with nothing returned, slot
        // 2 itself is cleared.
        if (returned >= 0)
            items[nonEquipIndex] = items[returned];
        items.ClearSlot(returned >= 0 ? returned : nonEquipIndex);
        character.FillEmptySlots(true);
        gameMessage = UITextKeys.NONE;
        return true;
    }

    public static bool UnEquipArmor(
        this ICharacterData character,
        int index,
        bool doNotValidate,
        out UITextKeys gameMessage,
        out int unEquippedIndex,
        int expectedUnequippedIndex = -1,
        bool fillEmptySlots = true
    )
    {
        unEquippedIndex = -1;
        if (index < 0 || index >= character.EquipItems.Count)
        {
            gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
            return false;
        }
        var worn = character.EquipItems[index];
        // Checked before anything changes, so a refusal leaves the piece worn.
        if (!doNotValidate && worn.NotEmptySlot() && character.UnEquipItemWillOverwhelming())
        {
            gameMessage = UITextKeys.UI_ERROR_WILL_OVERWHELMING;
            return false;
        }
        character.EquipItems.RemoveAt(index);
        // An empty worn entry is just dropped, and unEquippedIndex stays -1, which EquipArmor
        // reads as nothing returned.
        if (worn.NotEmptySlot())
        {
            character.AddOrSetNonEquipItems(worn, out unEquippedIndex, expectedUnequippedIndex);
            if (fillEmptySlots)
                character.FillEmptySlots(true);
        }
        gameMessage = UITextKeys.NONE;
        return true;
    }
}
