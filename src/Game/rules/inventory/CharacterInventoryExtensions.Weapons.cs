/*
 * Decides which hand a weapon or shield may go to, what must leave the hands for it, and carries
 * that out. CanEquipWeapon validates the item and, through FindFreedHands, tells which hands have
 * to be emptied. EquipWeapon then checks the room, empties those hands with UnEquipWeapon, sets
 * the new item and tidies the inventory. Places in the inventory must stay fixed during these
 * steps, so the filling of empty slots waits until the end. FindHandsWith uses the same rules to
 * foresee the result without changing anything.
 */
namespace Torvane;

public static partial class CharacterInventoryExtensions
{
    /// <summary>
    /// The two flags include the hand that the new item goes to, if something is held there.
    /// Callers that replace this hand themselves, as the storage swap does, must look at the other
    /// flag only.
    /// </summary>
    public static bool CanEquipWeapon(
        this ICharacterData character,
        CharacterItem equippingItem,
        byte equipWeaponSet,
        bool isLeftHand,
        out UITextKeys gameMessage,
        out bool shouldUnequipRightHand,
        out bool shouldUnequipLeftHand
    )
    {
        shouldUnequipRightHand = shouldUnequipLeftHand = false;
        var weapon = equippingItem.GetWeaponItem();
        // A null weapon beyond this point therefore means a shield, which AllowedHand and
        // FindFreedHands rely on.
        if (!IsWeaponSet(equipWeaponSet) || weapon is null && equippingItem.GetShieldItem() is null)
        {
            gameMessage = UITextKeys.UI_ERROR_CANNOT_EQUIP;
            return false;
        }
        if (!equippingItem.GetEquipmentItem()!.CanEquip(character, equippingItem.level, out gameMessage))
            return false;

        // Done before the set is read by index, since the list may not reach that far yet.
        character.FillWeaponSetsIfNeeded(equipWeaponSet);
        var hands = character.SelectableWeaponSets[equipWeaponSet];
        var allowed = AllowedHand(weapon);
        if (isLeftHand ? allowed == Hand.Right : allowed == Hand.Left)
        {
            // The message names the hand where the item belongs, not the one that was asked for.
            gameMessage = isLeftHand
                ? UITextKeys.UI_ERROR_INVALID_EQUIP_POSITION_RIGHT_HAND
                : UITextKeys.UI_ERROR_INVALID_EQUIP_POSITION_LEFT_HAND;
            return false;
        }
        (shouldUnequipRightHand, shouldUnequipLeftHand) = FindFreedHands(hands, weapon, isLeftHand);
        return true;
    }

    /// <summary>What he would hold with a weapon that he takes up.</summary>
    internal static EquipWeapons FindHandsWith(this ICharacterData character, CharacterItem thing, IWeaponItem weapon)
    {
        // Looks at the set in use, and the hand comes from ChooseHand because the caller names
        // none.
        var (hands, isLeftHand) = (character.EquipWeapons, character.ChooseHand(weapon) == InventoryType.EquipWeaponLeft);
        var (freesRightHand, freesLeftHand) = FindFreedHands(hands, weapon, isLeftHand);
        return new()
        {
            rightHand = !isLeftHand ? thing : freesRightHand ? CharacterItem.Empty : hands.rightHand,
            leftHand = isLeftHand ? thing : freesLeftHand ? CharacterItem.Empty : hands.leftHand,
        };
    }

    /// <summary>
    /// Tells for each hand whether what it holds must go. A main-hand weapon drives out a weapon on
    /// the left but leaves a shield. A dual-wieldable one on the left can stay beside another
    /// dual-wieldable one on the right, but not beside a main-hand or two-handed weapon.
    /// </summary>
    private static (bool Right, bool Left) FindFreedHands(EquipWeapons hands, IWeaponItem? weapon, bool isLeftHand)
    {
        var rightWeapon = hands.rightHand.NotEmptySlot() ? hands.rightHand!.GetWeaponItem() : null;
        var leftWeapon = hands.leftHand.NotEmptySlot() ? hands.leftHand!.GetWeaponItem() : null;
        var hasRight = rightWeapon is not null;
        // The left hand may hold a shield as well as a weapon, and both count here. The arms that
        // test leftWeapon instead are those that let a shield stay.
        var hasLeft = leftWeapon is not null || hands.leftHand.NotEmptySlot() && hands.leftHand!.GetShieldItem() is not null;
        if (weapon is null) // a shield
            return (hasRight && EquipTypeOf(rightWeapon) == WeaponItemEquipType.TwoHand, hasLeft);
        return EquipTypeOf(weapon) switch
        {
            WeaponItemEquipType.MainHandOnly => (hasRight, leftWeapon is not null),
            WeaponItemEquipType.DualWieldable when isLeftHand =>
                (hasRight && EquipTypeOf(rightWeapon) is WeaponItemEquipType.MainHandOnly or WeaponItemEquipType.TwoHand, hasLeft),
            WeaponItemEquipType.DualWieldable => (hasRight, leftWeapon is not null && EquipTypeOf(leftWeapon) == WeaponItemEquipType.OffHandOnly),
            _ => (hasRight, hasLeft), // two-handed and off-hand weapons are held alone
        };
    }

    public static bool EquipWeapon(
        this ICharacterData character,
        int nonEquipIndex,
        byte equipWeaponSet,
        bool isLeftHand,
        out UITextKeys gameMessage
    )
    {
        var items = character.NonEquipItems;
        if (nonEquipIndex < 0 || nonEquipIndex >= items.Count)
        {
            gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
            return false;
        }
        var equippingItem = items[nonEquipIndex];
        if (!character.CanEquipWeapon(equippingItem, equipWeaponSet, isLeftHand, out gameMessage, out var freesRight, out var freesLeft))
            return false;
        // The new weapon leaves one slot, hence the minus 1: two freed hands need 1 more slot, one
        // needs 0, and none gives -1.
        if (character.UnEquipItemWillOverwhelming((freesRight ? 1 : 0) + (freesLeft ? 1 : 0) - 1))
        {
            gameMessage = UITextKeys.UI_ERROR_WILL_OVERWHELMING;
            return false;
        }
        // -1 means that nothing came back from that hand.
        var (rightIndex, leftIndex) = (-1, -1);
        // Validation is off because the room was checked above with the freed slot counted in.
        // Slots aren't filled yet, so nonEquipIndex and the returned indexes keep pointing at the
        // right entries.
        if (freesRight && !character.UnEquipWeapon(equipWeaponSet, false, true, out gameMessage, out rightIndex, fillEmptySlots: false))
            return false;
        if (freesLeft && !character.UnEquipWeapon(equipWeaponSet, true, true, out gameMessage, out leftIndex, fillEmptySlots: false))
            return false;

        equippingItem.equipSlotIndex = equipWeaponSet;
        // The weapon must be in the hand before its inventory place is overwritten or cleared
        // below.
        SetHand(character, equipWeaponSet, isLeftHand, equippingItem);

        // What was held takes the slot that the new weapon leaves.
        var returned = rightIndex >= 0 ? rightIndex : leftIndex;
        // With the new weapon at 3 and the old one returned to 7, the old one is copied to 3 and 7
        // is cleared. If nothing came back, 3 itself is cleared.
        if (returned >= 0)
            items[nonEquipIndex] = items[returned];
        items.ClearSlot(returned >= 0 ? returned : nonEquipIndex);
        // With two items returned, the right one has taken the weapon's place and the left one
        // moves up to the first free slot before it. For places 7 and 8, 7 was just cleared, so
        // the left item moves from 8 to 7.
        if (rightIndex >= 0 && leftIndex >= 0 && GameInstance.Singleton.IsLimitInventorySlot)
        {
            var free = items.IndexOfEmptyItemSlot();
            if (free >= 0 && free < leftIndex)
            {
                items[free] = items[leftIndex];
                items[leftIndex] = CharacterItem.Empty;
            }
        }
        character.FillEmptySlots(true);
        gameMessage = UITextKeys.NONE;
        return true;
    }

    /// <summary>
    /// Puts what a hand holds into the inventory. An empty hand counts as success, with
    /// unEquippedIndex at -1. A caller that goes on working with inventory places passes
    /// fillEmptySlots as false, as EquipWeapon does.
    /// </summary>
    public static bool UnEquipWeapon(
        this ICharacterData character,
        byte equipWeaponSet,
        bool isLeftHand,
        bool doNotValidate,
        out UITextKeys gameMessage,
        out int unEquippedIndex,
        int expectedUnequippedIndex = -1,
        bool fillEmptySlots = true
    )
    {
        unEquippedIndex = -1;
        if (!IsWeaponSet(equipWeaponSet))
        {
            gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
            return false;
        }
        character.FillWeaponSetsIfNeeded(equipWeaponSet);
        var hands = character.SelectableWeaponSets[equipWeaponSet];
        // Kept before the hand is emptied below, since it is needed again for the inventory.
        var held = isLeftHand ? hands.leftHand : hands.rightHand;
        // Asked before anything changes, and skipped for an empty hand, which needs no room.
        if (!doNotValidate && held.NotEmptySlot() && character.UnEquipItemWillOverwhelming())
        {
            gameMessage = UITextKeys.UI_ERROR_WILL_OVERWHELMING;
            return false;
        }
        SetHand(character, equipWeaponSet, isLeftHand, CharacterItem.Empty);
        if (held.NotEmptySlot())
        {
            character.AddOrSetNonEquipItems(held!, out unEquippedIndex, expectedUnequippedIndex);
            if (fillEmptySlots)
                character.FillEmptySlots(true);
        }
        gameMessage = UITextKeys.NONE;
        return true;
    }

    /// <summary>For whoever doesn't say into which.</summary>
    internal static InventoryType ChooseHand(this ICharacterData character, IWeaponItem weapon)
    {
        // A dual-wieldable weapon goes left if the right hand already holds a dual-wieldable one
        // and the off hand isn't barred to it. With no weapon on the right, it goes left only if
        // the main hand is barred. A main-hand weapon on the right is thus replaced, not joined.
        var isLeftHand = weapon.GetEquipType() switch
        {
            WeaponItemEquipType.OffHandOnly => true,
            WeaponItemEquipType.DualWieldable => character.EquipWeapons.GetRightHandWeaponItem() is { } right
                ? right.GetEquipType() == WeaponItemEquipType.DualWieldable && weapon.GetDualWieldRestriction() != DualWieldRestriction.OffHandRestricted
                : weapon.GetDualWieldRestriction() == DualWieldRestriction.MainHandRestricted,
            _ => false,
        };
        return isLeftHand ? InventoryType.EquipWeaponLeft : InventoryType.EquipWeaponRight;
    }

    // Clients name the set, and whatever lies in one weighs nothing while another is in use.
    private static bool IsWeaponSet(byte equipWeaponSet) => equipWeaponSet < GameInstance.Singleton.maxEquipWeaponSet;

    /// <summary>
    /// What AllowedHand answers; CanEquipWeapon refuses when this names the opposite hand, so
    /// Either passes for both.
    /// </summary>
    private enum Hand
    {
        Either,
        Right,
        Left,
    }

    /// <summary>
    /// Null stands for a shield. The dual-wield restriction is asked only when the equip type
    /// hasn't already settled the hand.
    /// </summary>
    private static Hand AllowedHand(IWeaponItem? weapon)
    {
        if (weapon is null)
            return Hand.Left;
        return EquipTypeOf(weapon) switch
        {
            WeaponItemEquipType.MainHandOnly or WeaponItemEquipType.TwoHand => Hand.Right,
            WeaponItemEquipType.OffHandOnly => Hand.Left,
            _ => weapon.GetDualWieldRestriction() switch
            {
                DualWieldRestriction.MainHandRestricted => Hand.Left,
                DualWieldRestriction.OffHandRestricted => Hand.Right,
                _ => Hand.Either,
            },
        };
    }

    /// <summary>
    /// Null counts as MainHandOnly, so an empty hand looks like a main-hand weapon. Callers that
    /// read a held weapon must first check that there is one, as FindFreedHands does.
    /// </summary>
    private static WeaponItemEquipType EquipTypeOf(IWeaponItem? weapon) =>
        weapon is null ? WeaponItemEquipType.MainHandOnly : weapon.GetEquipType();

    /// <summary>
    /// Reads the set afresh, so a hand emptied just before stays empty, and writes it back, without
    /// which a change to a copied value would be lost.
    /// </summary>
    private static void SetHand(ICharacterData character, byte equipWeaponSet, bool isLeftHand, CharacterItem item)
    {
        var hands = character.SelectableWeaponSets[equipWeaponSet];
        if (isLeftHand)
            hands.leftHand = item;
        else
            hands.rightHand = item;
        character.SelectableWeaponSets[equipWeaponSet] = hands;
    }
}
