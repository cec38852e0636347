/*
 * Keeps the items of storages in memory and knows which connection has which storage open.
 * OpenStorage checks the player and the access, lets Load fetch what lies elsewhere, then enters
 * the connection in two maps that mirror each other; CloseStorage takes it out of both. OnFrame
 * closes buildings' storages for those who have left, and guilds' storages that lie idle or may no
 * longer be used. Lists are handed out uncopied, so a change runs from GetStorageItems through
 * SetStorageItems to NotifyStorageItemsUpdated, which tells the users and renews the idle time.
 */
namespace Torvane;

/// <summary>Storages in the memory of a server. The lists are shared: whoever changes one stores it again and tells its users.</summary>
public abstract partial class BaseServerStorageHandlers : Component, IServerStorageHandlers
{
    // Whoever is farther from a building's storage has closed it.
    private const float LongestArm = 6;

    // In seconds.
    private const float LongestPause = 180;

    /// <summary>
    /// When each storage was last opened or changed, in seconds; only the closing of guild storages
    /// reads it.
    /// </summary>
    private readonly Dictionary<StorageId, double> usedAt = [];
    private readonly Dictionary<StorageId, List<CharacterItem>> storageItems = [];
    /// <summary>
    /// Mirrors usingStorageIds. A set stays here after its last user has gone, so a key alone
    /// doesn't mean that the storage is open.
    /// </summary>
    private readonly Dictionary<StorageId, HashSet<long>> usingStorageClients = [];
    private readonly Dictionary<long, StorageId> usingStorageIds = [];
    private readonly HashSet<StorageId> IsStoragesLoaded = [];

    public IDictionary<StorageId, List<CharacterItem>> GetAllStorageItems() => storageItems;

    public async Task OpenStorage(long connectionId, IPlayerCharacterData playerCharacter, StorageId storageId)
    {
        await Wait.Frame;
        // Everybody may have left for another map meanwhile, and what is empty here would be saved there.
        if (GameInstance.ServerUserHandlers?.TryGetPlayerCharacter(connectionId, out var playing) != true || playing != playerCharacter)
            return;
        if (!CanAccessStorage(playerCharacter, storageId))
        {
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(connectionId, UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE);
            return;
        }
        // Comes after the access check, so nothing is loaded for somebody who is refused, and
        // before the connection is entered, so a fault leaves the storage they had open as it was.
        var fault = await Load(connectionId, playerCharacter, storageId);
        if (fault != UITextKeys.NONE)
        {
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(connectionId, fault);
            return;
        }
        // Without this, a client that goes from one storage straight to another would still be
        // told of changes in the first. Reopening the same one removes the connection and adds it
        // again below.
        if (usingStorageIds.TryGetValue(connectionId, out var openedId) && usingStorageClients.TryGetValue(openedId, out var formerUsers))
            formerUsers.Remove(connectionId);
        if (!usingStorageClients.TryGetValue(storageId, out var users))
            usingStorageClients.Add(storageId, users = []);
        users.Add(connectionId);
        usingStorageIds[connectionId] = storageId;
        // Starts the idle time. Without a stamp, GetValueOrDefault gives 0, and a guild's storage
        // could be closed in the next frame.
        usedAt[storageId] = Time.UnscaledNow;
        var storage = GetStorage(storageId, out var objectId);
        var items = GetStorageItems(storageId);
        items.FillEmptySlots(storage.slotLimit > 0, storage.slotLimit);
        var messages = GameInstance.ServerGameMessageHandlers;
        messages?.NotifyStorageOpened(connectionId, storageId.storageType, storageId.storageOwnerId, objectId, storage.weightLimit, storage.slotLimit);
        messages?.NotifyStorageItems(connectionId, items);
    }

    /// <summary>For storages that lie elsewhere while they are closed.</summary>
    protected virtual Task<UITextKeys> Load(long connectionId, IPlayerCharacterData playerCharacter, StorageId storageId) => Task.FromResult(UITextKeys.NONE);

    public virtual async Task CloseStorage(long connectionId)
    {
        await Wait.Frame;
        if (!usingStorageIds.TryGetValue(connectionId, out var storageId) || !usingStorageClients.TryGetValue(storageId, out var users))
            return;
        users.Remove(connectionId);
        usingStorageIds.Remove(connectionId);
        GameInstance.ServerGameMessageHandlers?.NotifyStorageClosed(connectionId);
    }

    public bool TryGetOpenedStorageId(long connectionId, out StorageId storageId) => usingStorageIds.TryGetValue(connectionId, out storageId);

    public async Task<List<CharacterItem>> ConvertStorageItems(StorageId storageId, List<StorageConvertItemsEntry> convertItems)
    {
        await Wait.Frame;
        var storage = GetStorage(storageId, out _);
        var isLimitSlot = storage.slotLimit > 0;
        // Clones are changed, and the stored list is replaced only at the end. Nothing is awaited
        // in between, which would let other requests change the stored list meanwhile.
        var items = new List<CharacterItem>(GetStorageItems(storageId).Select(item => item.Clone()));
        var left = new List<CharacterItem>();
        foreach (var entry in convertItems)
        {
            if (BoilInBottle(items, entry))
                continue;
            // Asked first: taking ends halfway when there is too little.
            if (items.Where(item => item.dataId == entry.dataId).Sum(item => item.amount) < entry.amount
                || !items.DecreaseItems(entry.dataId, entry.amount, isLimitSlot, out _))
                continue;
            // What was taken is gone by now: an entry with no product, or an unknown one, just
            // uses up the item.
            if (entry.convertedAmount <= 0 || !GameInstance.Items.ContainsKey(entry.convertedDataId))
                continue;
            var converted = CharacterItem.Create(entry.convertedDataId, 1, entry.convertedAmount);
            // Asked after the ingredients are out, so the weight and slots they free count as
            // room.
            var overflows = items.IncreasingItemsWillOverwhelming(
                entry.convertedDataId, entry.convertedAmount, storage.weightLimit > 0, storage.weightLimit, items.GetTotalItemWeight(), isLimitSlot,
                storage.slotLimit);
            // All or nothing: if 10 don't fit, all 10 go back to the caller, even if there was
            // room for 4.
            if (overflows)
                left.Add(converted);
            else
                items.IncreaseItems(converted);
        }
        items.FillEmptySlots(isLimitSlot, storage.slotLimit);
        SetStorageItems(storageId, items);
        NotifyStorageItemsUpdated(storageId.storageType, storageId.storageOwnerId);
        return left;
    }

    // A stack is what one bottle holds. Gulp by gulp, each boiling would end with a bottle more.
    private static bool BoilInBottle(List<CharacterItem> items, StorageConvertItemsEntry entry)
    {
        if (GameInstance.Items.GetValueOrDefault(entry.dataId) is not LiquidWithContainerItem from
            || GameInstance.Items.GetValueOrDefault(entry.convertedDataId) is not LiquidWithContainerItem to
            || from.ContainerItemId != to.ContainerItemId)
            return false;
        var index = items.FindIndex(item => item.dataId == entry.dataId && item.NotEmptySlot());
        // Turns the first stack found as a whole and ignores the entry's amounts: a stack of 5
        // stays 5, even if the entry asks for 1. With no such stack nothing happens, and true
        // still keeps the entry from the ordinary way of taking and adding.
        if (index >= 0)
            items[index] = CharacterItem.Create(entry.convertedDataId, 1, items[index].amount);
        return true;
    }

    /// <summary>
    /// Asking changes the answer: for a storage with no items the first call marks it and returns
    /// false, and the next returns true. With items it is true at once and no mark is made.
    /// </summary>
    public bool IsAlreadyCache(StorageId storageId) =>
        storageItems.TryGetValue(storageId, out var items) && items.Count > 0 || !IsStoragesLoaded.Add(storageId);

    /// <summary>
    /// Never null: an unknown storage gets an empty list that is kept. Callers hold that very list.
    /// </summary>
    public List<CharacterItem> GetStorageItems(StorageId storageId)
    {
        if (!storageItems.TryGetValue(storageId, out var items))
            storageItems.Add(storageId, items = []);
        return items;
    }

    public void SetStorageItems(StorageId storageId, List<CharacterItem> items) => storageItems[storageId] = items;

    public bool IsStorageEntityOpen(StorageEntity? storageEntity) =>
        storageEntity.Exists()
        && usingStorageClients.TryGetValue(new StorageId(StorageType.Building, storageEntity.Id), out var users)
        && users.Count > 0;

    public List<CharacterItem> GetStorageEntityItems(StorageEntity? storageEntity) =>
        storageEntity.Exists() ? GetStorageItems(new StorageId(StorageType.Building, storageEntity.Id)) : [];

    public Storage GetStorage(StorageId storageId, out uint objectId) => ServerStorageHandlersExtensions.GetStorage(storageId, out objectId);

    /// <summary>Members of a guild need the right to use its storage, too.</summary>
    public bool CanAccessStorage(IPlayerCharacterData playerCharacter, StorageId storageId) =>
        playerCharacter.CanAccessStorage(storageId)
        && (storageId.storageType != StorageType.Guild
            || GameInstance.ServerGuildHandlers!.TryGetGuild(playerCharacter.GuildId, out var guild) && guild.CanUseStorage(playerCharacter.Id));

    public virtual void ClearStorage()
    {
        storageItems.Clear();
        usingStorageClients.Clear();
        usingStorageIds.Clear();
        usedAt.Clear();
    }

    protected override void OnFrame()
    {
        // CloseStorage waits a frame before it removes anything, so usingStorageIds isn't changed
        // during this loop.
        foreach (var (connectionId, storageId) in usingStorageIds)
        {
            if (storageId.storageType == StorageType.Building && HasLeft(connectionId, storageId)
                || storageId.storageType == StorageType.Guild && IsInTheWay(connectionId, storageId))
                CloseStorage(connectionId).Forget();
        }
    }

    // Other members may have to wait for it: for whoever has been thrown out, or has gone for a walk.
    private bool IsInTheWay(long connectionId, StorageId storageId) =>
        GameInstance.ServerUserHandlers?.TryGetPlayerCharacter(connectionId, out var character) == true && !CanAccessStorage(character, storageId)
        || Time.UnscaledNow - usedAt.GetValueOrDefault(storageId) > LongestPause;

    /// <summary>
    /// A building that is gone or dead counts as left. A connection without a player entity isn't
    /// measured, so it stays while the building stands.
    /// </summary>
    private static bool HasLeft(long connectionId, StorageId storageId) =>
        !GameInstance.ServerBuildingHandlers.TryGetBuilding<StorageEntity>(storageId.storageOwnerId, out var building)
        || building.IsDead()
        || GameInstance.ServerUserHandlers?.TryGetPlayerCharacter(connectionId, out var character) == true
        && character is BasePlayerCharacterEntity player
        && Vector3.Distance(player.EntityTransform.Position, building.EntityTransform.Position) > LongestArm;

    public void NotifyStorageItemsUpdated(StorageType storageType, string storageOwnerId)
    {
        var storageId = new StorageId(storageType, storageOwnerId);
        // Puts off the closing for everybody who has this storage open: a change at second 100
        // keeps a guild's storage open until 280, unless another follows or access is lost.
        usedAt[storageId] = Time.UnscaledNow;
        if (usingStorageClients.TryGetValue(storageId, out var users))
            GameInstance.ServerGameMessageHandlers?.NotifyStorageItemsToClients(users, GetStorageItems(storageId));
    }
}
