/*
 * Keeps item lists by StorageId and remembers which storage a connection has open. OpenStorage
 * sets that link, TryGetOpenedStorageId reads it and CloseStorage ends it, needing only the
 * connection.
 */
namespace Torvane;

/// <summary>What lies in storages, and who has which one open.</summary>
public partial interface IServerStorageHandlers
{
    IDictionary<StorageId, List<CharacterItem>> GetAllStorageItems();

    Task OpenStorage(long connectionId, IPlayerCharacterData playerCharacter, StorageId storageId);

    Task CloseStorage(long connectionId);

    /// <summary>
    /// One id for a connection, so it has one storage open at most. Use storageId only after true.
    /// </summary>
    bool TryGetOpenedStorageId(long connectionId, out StorageId storageId);

    /// <summary>Gives back what didn't fit.</summary>
    Task<List<CharacterItem>> ConvertStorageItems(StorageId storageId, List<StorageConvertItemsEntry> convertItems);

    bool IsAlreadyCache(StorageId storageId);

    List<CharacterItem> GetStorageItems(StorageId storageId);

    void SetStorageItems(StorageId storageId, List<CharacterItem> items);

    /// <summary>
    /// Null is accepted here and in GetStorageEntityItems.
    /// </summary>
    bool IsStorageEntityOpen(StorageEntity? storageEntity);

    List<CharacterItem> GetStorageEntityItems(StorageEntity? storageEntity);

    Storage GetStorage(StorageId storageId, out uint objectId);

    bool CanAccessStorage(IPlayerCharacterData playerCharacter, StorageId storageId);

    void ClearStorage();

    void NotifyStorageItemsUpdated(StorageType storageType, string storageOwnerId);
}
