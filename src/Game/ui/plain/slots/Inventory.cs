/*
 * Sends requests about the playing character's bag and equipment, either to the inventory handlers
 * or through the character itself. No item is changed here; the answers go to the response methods
 * that are passed along, and without handlers a request is simply not made. Use and Drop check the
 * index and decide what to do, while the others pass the index on as it is.
 */
using Torvane;

namespace Brevant;

/// <summary>What the panels ask of the server about items. Refusals come back as messages.</summary>
internal static class Inventory
{
    /// <summary>
    /// Passed as the target when the caller of TakeOff names no place in the bag.
    /// </summary>
    private const int AnyPlace = -1;

    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity;

    public static void Swap(int from, int to) =>
        GameInstance.ClientInventoryHandlers?.RequestSwapOrMergeItem(
            new() { fromIndex = from, toIndex = to }, ClientInventoryActions.ResponseSwapOrMergeItem);

    /// <summary>
    /// Gives the handler the whole player and names no hand or armour place; WearInHand is for when
    /// the hand has been chosen.
    /// </summary>
    public static void Wear(int index)
    {
        if (Player is { } player)
            GameInstance.ClientInventoryHandlers?.RequestEquipItem(
                player, index, player.EquipWeaponSet, ClientInventoryActions.ResponseEquipArmor, ClientInventoryActions.ResponseEquipWeapon);
    }

    public static void WearInHand(int index, bool isLeft)
    {
        if (Player is { } player)
            GameInstance.ClientInventoryHandlers?.RequestEquipItem(
                index, isLeft ? InventoryType.EquipWeaponLeft : InventoryType.EquipWeaponRight, player.EquipWeaponSet,
                ClientInventoryActions.ResponseEquipArmor, ClientInventoryActions.ResponseEquipWeapon);
    }

    public static void TakeOff(InventoryType type, int index, int to = AnyPlace)
    {
        if (Player is { } player)
            GameInstance.ClientInventoryHandlers?.RequestUnEquipItem(
                type, index, player.EquipWeaponSet, to, ClientInventoryActions.ResponseUnEquipArmor, ClientInventoryActions.ResponseUnEquipWeapon);
    }

    /// <summary>Wears what can be worn and takes what can be taken.</summary>
    public static void Use(int index)
    {
        // The cast makes a negative index huge, so one comparison covers both ends: -1 becomes
        // 4294967295.
        if (Player is not { } player || (uint)index >= (uint)player.NonEquipItems.Count)
            return;
        var item = player.NonEquipItems[index];
        // Equipment is asked for first, so something that is both wearable and usable is worn.
        if (item.GetEquipmentItem() is not null)
            Wear(index);
        else if (item.GetUsableItem() is not null)
            player.CallServerUseItem(index);
    }

    /// <summary>Asks how many, if there are several.</summary>
    public static void Drop(int index)
    {
        if (Player is not { } player || (uint)index >= (uint)player.NonEquipItems.Count || player.NonEquipItems[index] is not { } item)
            return;
        if (item.amount <= 1)
        {
            player.CallServerDropItem(index, 1);
            return;
        }
        // The answer comes later, so the callback compares the id at that index with the item
        // first chosen and cuts the amount to what is left: 8 asked for with 5 remaining drops 5.
        UISceneGlobal.Singleton?.ShowInputDialog(
            LanguageManager.GetText(nameof(UITextKeys.UI_DROP_ITEM)),
            LanguageManager.GetText(nameof(UITextKeys.UI_DROP_ITEM_DESCRIPTION)),
            amount =>
            {
                // The bag may have changed while the player was choosing.
                if (index < player.NonEquipItems.Count && player.NonEquipItems[index].id == item.id)
                    player.CallServerDropItem(index, Math.Min(amount, player.NonEquipItems[index].amount));
            },
            1,
            item.amount,
            item.amount);
    }
}
