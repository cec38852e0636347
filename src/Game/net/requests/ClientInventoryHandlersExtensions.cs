using Engine.Net;

namespace Torvane;

/// <summary>Which hand or which slot an item goes to. The server has the last word.</summary>
public static partial class ClientInventoryHandlersExtensions
{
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
            handlers.RequestEquipItem(nonEquipIndex, ChooseHand(playerCharacter, weapon), equipWeaponSet, responseEquipArmor, responseEquipWeapon);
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
        if (inventoryType == InventoryType.EquipItems)
            handlers.RequestEquipArmor(new() { nonEquipIndex = nonEquipIndex, equipSlotIndex = equipSlotIndex }, responseEquipArmor);
        else if (IsHand(inventoryType, out var isLeftHand))
            handlers.RequestEquipWeapon(new() { nonEquipIndex = nonEquipIndex, equipWeaponSet = equipSlotIndex, isLeftHand = isLeftHand }, responseEquipWeapon);
    }

    public static void RequestUnEquipItem(
        this IClientInventoryHandlers handlers,
        InventoryType inventoryType,
        int equipItemIndex,
        byte equipWeaponSet,
        int nonEquipIndex,
        ResponseCallback<ResponseUnEquipArmorMessage>? responseUnEquipArmor,
        ResponseCallback<ResponseUnEquipWeaponMessage>? responseUnEquipWeapon)
    {
        if (inventoryType == InventoryType.EquipItems)
            handlers.RequestUnEquipArmor(new() { equipIndex = equipItemIndex, nonEquipIndex = nonEquipIndex }, responseUnEquipArmor);
        else if (IsHand(inventoryType, out var isLeftHand))
            handlers.RequestUnEquipWeapon(
                new() { equipWeaponSet = equipWeaponSet, isLeftHand = isLeftHand, nonEquipIndex = nonEquipIndex }, responseUnEquipWeapon);
    }

    private static bool IsHand(InventoryType inventoryType, out bool isLeftHand)
    {
        isLeftHand = inventoryType == InventoryType.EquipWeaponLeft;
        return isLeftHand || inventoryType == InventoryType.EquipWeaponRight;
    }

    private static InventoryType ChooseHand(IPlayerCharacterData playerCharacter, IWeaponItem weapon)
    {
        var isLeftHand = weapon.GetEquipType() switch
        {
            WeaponItemEquipType.OffHandOnly => true,
            WeaponItemEquipType.DualWieldable => playerCharacter.EquipWeapons.GetRightHandWeaponItem() is { } right
                ? right.GetEquipType() == WeaponItemEquipType.DualWieldable && weapon.GetDualWieldRestriction() != DualWieldRestriction.OffHandRestricted
                : weapon.GetDualWieldRestriction() == DualWieldRestriction.MainHandRestricted,
            _ => false,
        };
        return isLeftHand ? InventoryType.EquipWeaponLeft : InventoryType.EquipWeaponRight;
    }

    // The first free slot of this kind of armour, or the last one.
    private static byte ChooseSlot(IPlayerCharacterData playerCharacter, ArmorType armorType)
    {
        byte slot = 0;
        while (slot < armorType.equippableSlots - 1 && IsTaken(playerCharacter, armorType, slot))
            slot++;
        return slot;
    }

    private static bool IsTaken(IPlayerCharacterData playerCharacter, ArmorType armorType, byte slot)
    {
        foreach (var item in playerCharacter.EquipItems)
        {
            if (item.equipSlotIndex == slot && item.GetArmorItem()?.ArmorType == armorType)
                return true;
        }
        return false;
    }
}
