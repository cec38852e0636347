/*
 * Turns a wish to equip or take off an item into the matching armour or weapon request. The first
 * RequestEquipItem picks the hand or slot from the kind of item and passes it to the second, which
 * sends the request. Sending goes through AskAfterBlow and may come later, so Remember notes the
 * item's id first and looks up its index again when the request is built. Answer wraps the
 * caller's callback so that the waiting side also hears of the reply.
 */
using Engine.Net;

namespace Torvane;

/// <summary>
/// Which hand or which slot an item goes to. The server has the last word, and refuses it in the middle of a blow, so it is asked for
/// afterwards.
/// </summary>
public static partial class ClientInventoryHandlersExtensions
{
    /// <summary>
    /// Sends nothing, and calls neither callback, when the index is out of range or the item is no
    /// weapon, shield or armour with at least one slot. equipWeaponSet matters for weapons and
    /// shields; armour gets its slot from ChooseSlot.
    /// </summary>
    public static void RequestEquipItem(
        this IClientInventoryHandlers handlers,
        IPlayerCharacterData playerCharacter,
        int nonEquipIndex,
        byte equipWeaponSet,
        ResponseCallback<ResponseEquipArmorMessage>? responseEquipArmor,
        ResponseCallback<ResponseEquipWeaponMessage>? responseEquipWeapon)
    {
        if (nonEquipIndex < 0 || nonEquipIndex >= playerCharacter.NonEquipItems.Count)
            return;
        var item = playerCharacter.NonEquipItems[nonEquipIndex];
        if (item.GetWeaponItem() is { } weapon)
            handlers.RequestEquipItem(nonEquipIndex, playerCharacter.ChooseHand(weapon), equipWeaponSet, responseEquipArmor, responseEquipWeapon);
        else if (item.GetShieldItem() is not null)
            handlers.RequestEquipItem(nonEquipIndex, InventoryType.EquipWeaponLeft, equipWeaponSet, responseEquipArmor, responseEquipWeapon);
        else if (item.GetArmorItem() is { ArmorType.equippableSlots: > 0 } armor)
            handlers.RequestEquipItem(nonEquipIndex, InventoryType.EquipItems,
                ChooseSlot(playerCharacter, armor.ArmorType), responseEquipArmor, responseEquipWeapon);
    }

    /// <summary>The slot is that of an armour, or the set of a weapon.</summary>
    public static void RequestEquipItem(
        this IClientInventoryHandlers handlers,
        int nonEquipIndex,
        InventoryType inventoryType,
        byte equipSlotIndex,
        ResponseCallback<ResponseEquipArmorMessage>? responseEquipArmor,
        ResponseCallback<ResponseEquipWeaponMessage>? responseEquipWeapon)
    {
        // Taken now, while the index still fits the list the caller saw; find() inside the lambda
        // gives the index at the time of sending.
        var find = Remember(player => player.NonEquipItems, nonEquipIndex);
        BasePlayerCharacterController.AskAfterBlow(answer =>
        {
            if (inventoryType == InventoryType.EquipItems)
                handlers.RequestEquipArmor(new() { nonEquipIndex = find(), equipSlotIndex = equipSlotIndex }, Answer(answer, responseEquipArmor));
            else if (IsHand(inventoryType, out var isLeftHand))
                handlers.RequestEquipWeapon(
                    new() { nonEquipIndex = find(), equipWeaponSet = equipSlotIndex, isLeftHand = isLeftHand }, Answer(answer, responseEquipWeapon));
        });
    }

    /// <summary>
    /// Armour is looked up again by its id before sending. A weapon is named by its set and hand,
    /// so equipItemIndex plays no part in that request.
    /// </summary>
    public static void RequestUnEquipItem(
        this IClientInventoryHandlers handlers,
        InventoryType inventoryType,
        int equipItemIndex,
        byte equipWeaponSet,
        int nonEquipIndex,
        ResponseCallback<ResponseUnEquipArmorMessage>? responseUnEquipArmor,
        ResponseCallback<ResponseUnEquipWeaponMessage>? responseUnEquipWeapon)
    {
        var find = Remember(player => player.EquipItems, equipItemIndex);
        BasePlayerCharacterController.AskAfterBlow(answer =>
        {
            if (inventoryType == InventoryType.EquipItems)
                handlers.RequestUnEquipArmor(new() { equipIndex = find(), nonEquipIndex = nonEquipIndex }, Answer(answer, responseUnEquipArmor));
            else if (IsHand(inventoryType, out var isLeftHand))
                handlers.RequestUnEquipWeapon(
                    new() { equipWeaponSet = equipWeaponSet, isLeftHand = isLeftHand, nonEquipIndex = nonEquipIndex }, Answer(answer, responseUnEquipWeapon));
        });
    }

    /// <summary>
    /// Joins the signal that the request has been answered with the caller's callback, which may be
    /// null.
    /// </summary>
    private static ResponseCallback<T> Answer<T>(Action isAnswered, ResponseCallback<T>? callback) => (context, code, response) =>
    {
        // Comes first, so the signal is given even if there is no callback or the callback throws.
        isAnswered();
        callback?.Invoke(context, code, response);
    };

    // What lies before it may be gone by then.
    private static Func<int> Remember(Func<IPlayerCharacterData, IList<CharacterItem>> list, int index)
    {
        // The id stays null when nobody is playing or the index is out of range; the search below
        // is then skipped and the index goes out as given.
        var id = GameInstance.PlayingCharacter is { } player && index >= 0 && index < list(player).Count ? list(player)[index].id : null;
        return () =>
        {
            // The playing character and the list are fetched anew on each pass, not kept from the
            // time of the call. If the item stood at 5 and one before it has gone, this finds it
            // at 4.
            for (var i = 0; id is not null && GameInstance.PlayingCharacter is { } now && i < list(now).Count; i++)
            {
                if (list(now)[i].id == id)
                    return i;
            }
            return index;
        };
    }

    /// <summary>
    /// isLeftHand is also false for a type that is no hand, so it means something just when the
    /// method returns true.
    /// </summary>
    private static bool IsHand(InventoryType inventoryType, out bool isLeftHand)
    {
        isLeftHand = inventoryType == InventoryType.EquipWeaponLeft;
        return isLeftHand || inventoryType == InventoryType.EquipWeaponRight;
    }

    // The first free slot of this kind of armour, or the last one.
    private static byte ChooseSlot(IPlayerCharacterData playerCharacter, ArmorType armorType)
    {
        byte slot = 0;
        // The last slot is not tested, as it is the answer anyway. With 2 slots, a taken slot 0
        // gives 1, whether 1 is free or not; with 1 slot the result is 0. The caller makes sure
        // there is at least one.
        while (slot < armorType.equippableSlots - 1 && IsTaken(playerCharacter, armorType, slot))
            slot++;
        return slot;
    }

    private static bool IsTaken(IPlayerCharacterData playerCharacter, ArmorType armorType, byte slot)
    {
        foreach (var item in playerCharacter.EquipItems)
        {
            // Slot numbers are compared within one kind of armour, so a helmet in slot 0 does not
            // block slot 0 for rings. Items that are no armour give null here and do not match.
            if (item.equipSlotIndex == slot && item.GetArmorItem()?.ArmorType == armorType)
                return true;
        }
        return false;
    }
}
