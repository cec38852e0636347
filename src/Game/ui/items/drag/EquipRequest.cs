/*
 * Settles what becomes of a bag item that is let go over an equipment slot. A socket enhancer goes
 * to the worn item if that has sockets, a thing that doesn't fit is refused with a message, and
 * the rest is sent to the server as a request to equip.
 */
namespace Torvane;

internal static class EquipRequest
{
    /// <summary>Wears an item of the bag in that very place, if it fits there.</summary>
    public static void Send(UICharacterItem dragged, UICharacterItem slot)
    {
        if (!slot.IsSetupAsEquipSlot)
            return;
        // Must come before Fits, which looks only for armour, weapons and shields in these slots
        // and would turn an enhancer away.
        if (dragged.SocketEnhancerItem is not null && slot.EquipmentItem is { MaxSocket: > 0 })
        {
            dragged.BringTo(slot);
            return;
        }
        if (!Fits(dragged, slot))
        {
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_CANNOT_EQUIP);
            // An enhancer that gets this far found no sockets, so a second message names the worn
            // item, if there is one.
            if (dragged.SocketEnhancerItem is not null && slot is { EquipmentItem: not null, Item: { } thing })
                ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_NO_SOCKET"), thing.Title));
            return;
        }
        GameInstance.ClientInventoryHandlers?.RequestEquipItem(
            dragged.IndexOfData, slot.InventoryType, slot.EquipSlotIndex,
            ClientInventoryActions.ResponseEquipArmor, ClientInventoryActions.ResponseEquipWeapon);
    }

    private static bool Fits(UICharacterItem dragged, UICharacterItem slot) => slot.InventoryType switch
    {
        InventoryType.EquipItems => dragged.ArmorItem is { } armor && armor.GetEquipPosition() == slot.EquipPosition,
        InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft => dragged.WeaponItem is not null || dragged.ShieldItem is not null,
        _ => true,
    };
}
