namespace Torvane;

/// <summary>
/// The storage that the player looks into. His own goes with his character, which moves things by itself; those of buildings
/// and guilds lie on the server, which tells what is in them.
/// </summary>
internal static class OpenedStorage
{
    private const int AnyPlace = -1;

    public static bool IsOwn => IsOwnType(GameInstance.OpenedStorageType);

    public static IList<CharacterItem> Items => GetItems(GameInstance.OpenedStorageType);

    public static bool IsShown => GameInstance.ItemUIVisibilityManager?.IsStorageDialogVisible() == true;

    /// <summary>Things go into the player's own only where it's safe.</summary>
    public static bool CanPut =>
        IsShown && (!IsOwn || GameInstance.PlayingCharacterEntity is { IsInSafeArea: true });

    public static IList<CharacterItem> GetItems(StorageType type) =>
        !IsOwnType(type) ? ClientStorageActions.OpenedStorageItems : GameInstance.PlayingCharacter?.StorageItems ?? [];

    public static void Put(int index, int amount, int storageIndex = AnyPlace)
    {
        if (IsOwn)
            GameInstance.PlayingCharacterEntity?.CallMoveItemToStorage(index, amount);
        else
            GameInstance.ClientStorageHandlers?.RequestMoveItemToStorage(
                new()
                {
                    storageType = GameInstance.OpenedStorageType,
                    storageOwnerId = GameInstance.OpenedStorageOwnerId ?? "",
                    inventoryType = InventoryType.NonEquipItems,
                    inventoryItemIndex = index,
                    inventoryItemAmount = amount,
                    storageItemIndex = storageIndex,
                },
                ClientStorageActions.ResponseMoveItemToStorage);
    }

    public static void Take(int storageIndex, int amount, InventoryType inventoryType = InventoryType.NonEquipItems, byte equipSlot = 0, int index = AnyPlace)
    {
        if (IsOwn)
            GameInstance.PlayingCharacterEntity?.CallPickItemFromStorage(storageIndex, amount);
        else
            GameInstance.ClientStorageHandlers?.RequestMoveItemFromStorage(
                new()
                {
                    storageType = GameInstance.OpenedStorageType,
                    storageOwnerId = GameInstance.OpenedStorageOwnerId ?? "",
                    storageItemIndex = storageIndex,
                    storageItemAmount = amount,
                    inventoryType = inventoryType,
                    inventoryItemIndex = index,
                    equipSlotIndexOrWeaponSet = equipSlot,
                },
                ClientStorageActions.ResponseMoveItemFromStorage);
    }

    private static bool IsOwnType(StorageType type) => type is StorageType.None or StorageType.Player;
}
