/*
 * Keeps track of the storage that is open and tells listeners when it opens, closes or changes its
 * contents. The type and owner are held in GameInstance, the items here. Opening has to be
 * notified before the items, because it empties the list.
 */
namespace Torvane;

public static partial class ClientStorageActions
{
    public static event Action<StorageType, string, uint, int, int>? onNotifyStorageOpened;
    public static event Action? onNotifyStorageClosed;
    public static event Action<List<CharacterItem>>? onNotifyStorageItemsUpdated;

    /// <summary>Raised by the player's character.</summary>
    public static Action? OnResponseMoveAllItemToStorage { get; set; }

    /// <summary>What lies in it, as the server told last.</summary>
    public static List<CharacterItem> OpenedStorageItems { get; private set; } = [];

    /// <summary>
    /// The state is set before the dialog and the listeners are called, so both can already read
    /// the new storage.
    /// </summary>
    public static void NotifyStorageOpened(StorageType storageType, string storageOwnerId, uint objectId, int weightLimit, int slotLimit)
    {
        GameInstance.OpenedStorageType = storageType;
        GameInstance.OpenedStorageOwnerId = storageOwnerId;
        // Drops the items of the storage opened before, which would otherwise seem to lie in this
        // one until the next items update.
        OpenedStorageItems = [];
        // Without a visibility manager only the dialog is skipped; the listeners are still called.
        GameInstance.ItemUIVisibilityManager?.ShowStorageDialog(storageType, storageOwnerId, objectId, weightLimit, slotLimit);
        onNotifyStorageOpened?.Invoke(storageType, storageOwnerId, objectId, weightLimit, slotLimit);
    }

    public static void NotifyStorageClosed()
    {
        // Reset before the listeners run, so a handler that needs to know which storage was closed
        // can't read it from GameInstance any more.
        GameInstance.OpenedStorageType = StorageType.None;
        GameInstance.OpenedStorageOwnerId = "";
        OpenedStorageItems = [];
        GameInstance.ItemUIVisibilityManager?.HideStorageDialog();
        onNotifyStorageClosed?.Invoke();
    }

    public static void NotifyStorageItemsUpdated(List<CharacterItem> storageItems)
    {
        // The list is kept by reference and the listeners get the same one, so a later change to
        // it shows in OpenedStorageItems too.
        OpenedStorageItems = storageItems;
        onNotifyStorageItemsUpdated?.Invoke(storageItems);
    }
}
