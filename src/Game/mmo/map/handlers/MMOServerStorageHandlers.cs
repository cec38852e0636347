namespace Torvane.MMO;

/// <summary>
/// Storages of users and guilds lie in the database. One is here while a character of this map has it open, and is saved together with
/// that. Those of buildings belong to the map.
/// </summary>
public partial class MMOServerStorageHandlers : BaseServerStorageHandlers
{
    // By character. What has been closed stays until the database has it.
    private readonly Dictionary<string, StorageId> reserved = [];
    private readonly HashSet<string> loading = [];
    private readonly HashSet<string> releasing = [];

    /// <summary>It has to be saved together with its storage.</summary>
    public bool HasReserved(string characterId) => reserved.ContainsKey(characterId);

    /// <summary>In the frame that saves their characters. Each is named: the database may know of another one.</summary>
    public void SaveReserved()
    {
        foreach (var storageId in reserved.Values)
            Save(storageId, isLast: false).Forget();
    }

    /// <summary>Nothing has to wait: whoever has a storage open is saved together with it.</summary>
    public void SetStorageSavePending(StorageId storageId, bool isSavePending) { }

    /// <summary>When its last save is kept: that has given back the storage, too.</summary>
    public void Forget(string characterId) => reserved.Remove(characterId);

    // One after the other: the database has only one open for each character.
    protected override async Task<UITextKeys> Load(long connectionId, IPlayerCharacterData playerCharacter, StorageId storageId)
    {
        await Wait.Until(() => !loading.Contains(playerCharacter.Id));
        loading.Add(playerCharacter.Id);
        try
        {
            return await Reserve(connectionId, playerCharacter, storageId);
        }
        finally
        {
            loading.Remove(playerCharacter.Id);
        }
    }

    public override async Task CloseStorage(long connectionId)
    {
        var isKnown = GameInstance.ServerUserHandlers!.TryGetPlayerCharacter(connectionId, out var character);
        await base.CloseStorage(connectionId);
        if (isKnown)
            await Release(character!);
    }

    public override void ClearStorage()
    {
        base.ClearStorage();
        reserved.Clear();
        releasing.Clear();
    }

    private async Task<UITextKeys> Reserve(long connectionId, IPlayerCharacterData playerCharacter, StorageId storageId)
    {
        // Whoever goes to another map takes none along.
        if (!IsHere(playerCharacter))
            return UITextKeys.UI_ERROR_CANNOT_GET_STORAGE_ITEMS;
        if (reserved.TryGetValue(playerCharacter.Id, out var former))
        {
            if (former == storageId)
                return UITextKeys.NONE;
            await CloseStorage(connectionId);
            await Release(playerCharacter);
        }
        // The database closes the former one without a save, so it has to be back first.
        await Wait.Until(() => !releasing.Contains(playerCharacter.Id));
        if (reserved.ContainsKey(playerCharacter.Id) || !IsHere(playerCharacter))
            return UITextKeys.UI_ERROR_CANNOT_GET_STORAGE_ITEMS;
        if (storageId.storageType == StorageType.Building)
            return UITextKeys.NONE;
        if (!OnlineHandler.Map.AllowStorage)
            return UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE;
        var found = await OnlineHandler.Database.ReadStorageItemsAsync(
            new() { StorageType = storageId.storageType, StorageOwnerId = storageId.storageOwnerId, ReserverId = playerCharacter.Id });
        if (found.IsError || found.Response.Error != UITextKeys.NONE)
            return found.IsError ? UITextKeys.UI_ERROR_CANNOT_GET_STORAGE_ITEMS : found.Response.Error;
        // Whoever has left meanwhile has given it back with his last save.
        if (!Exists(playerCharacter))
            return UITextKeys.UI_ERROR_CANNOT_GET_STORAGE_ITEMS;
        reserved[playerCharacter.Id] = storageId;
        SetStorageItems(storageId, found.Response.StorageItems ?? []);
        if (IsHere(playerCharacter))
            return UITextKeys.NONE;
        Release(playerCharacter).Forget();
        return UITextKeys.UI_ERROR_CANNOT_GET_STORAGE_ITEMS;
    }

    // Nobody else can open it before. Its player may, and then it isn't closed. Who is on his way may find none, and stay.
    private async Task Release(IPlayerCharacterData character)
    {
        while (reserved.TryGetValue(character.Id, out var storageId) && Exists(character) && !IsOpen(character))
        {
            try
            {
                var (isKept, _) = await OnlineHandler.Map.Exchange(
                    character,
                    () => !IsOpen(character) && reserved.GetValueOrDefault(character.Id) == storageId
                        && reserved.Remove(character.Id) && releasing.Add(character.Id),
                    async () => new DatabaseApiResult<EmptyAnswer> { IsError = (await Save(storageId, isLast: true)).IsError },
                    () => reserved[character.Id] = storageId);
                if (isKept)
                    return;
            }
            finally
            {
                releasing.Remove(character.Id);
            }
            await Wait.UnscaledMilliseconds(500);
        }
    }

    private bool IsOpen(IPlayerCharacterData character) =>
        GameInstance.ServerUserHandlers!.TryGetConnectionId(character.Id, out var connectionId) && TryGetOpenedStorageId(connectionId, out _);

    private Task<DatabaseApiResult> Save(StorageId storageId, bool isLast) => OnlineHandler.Database.UpdateStorageItemsAsync(new()
    {
        StorageType = storageId.storageType,
        StorageOwnerId = storageId.storageOwnerId,
        StorageItems = GetStorageItems(storageId),
        DeleteStorageReservation = isLast,
    });

    private static bool Exists(IPlayerCharacterData character) => (character as BasePlayerCharacterEntity).Exists();

    private static bool IsHere(IPlayerCharacterData character) => Exists(character) && !((BasePlayerCharacterEntity)character).IsWarping;

    private struct EmptyAnswer;
}
