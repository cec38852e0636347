using System.Diagnostics.CodeAnalysis;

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

    /// <summary>What is to be saved with the character.</summary>
    public bool TryGetReserved(string characterId, [NotNullWhen(true)] out List<CharacterItem>? items)
    {
        items = reserved.TryGetValue(characterId, out var storageId) ? GetStorageItems(storageId) : null;
        return items is not null;
    }

    /// <summary>Nothing has to wait: whoever has a storage open is saved together with it.</summary>
    public void SetStorageSavePending(StorageId storageId, bool isSavePending) { }

    /// <summary>With its last save a character gives back its storage, too.</summary>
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
    }

    private async Task<UITextKeys> Reserve(long connectionId, IPlayerCharacterData playerCharacter, StorageId storageId)
    {
        if (reserved.TryGetValue(playerCharacter.Id, out var former))
        {
            if (former == storageId)
                return UITextKeys.NONE;
            await CloseStorage(connectionId);
            await Release(playerCharacter);
        }
        if (storageId.storageType == StorageType.Building)
            return UITextKeys.NONE;
        if (!OnlineHandler.Map.AllowStorage)
            return UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE;
        var found = await OnlineHandler.Database.ReadStorageItemsAsync(
            new() { StorageType = storageId.storageType, StorageOwnerId = storageId.storageOwnerId, ReserverId = playerCharacter.Id });
        if (found.IsError || found.Response.Error != UITextKeys.NONE)
            return found.IsError ? UITextKeys.UI_ERROR_CANNOT_GET_STORAGE_ITEMS : found.Response.Error;
        // Whoever has left meanwhile has given it back with his last save.
        if (!IsHere(playerCharacter))
            return UITextKeys.UI_ERROR_CANNOT_GET_STORAGE_ITEMS;
        // It couldn't be closed before, so what is here is newer.
        if (reserved.TryAdd(playerCharacter.Id, storageId))
            SetStorageItems(storageId, found.Response.StorageItems ?? []);
        return UITextKeys.NONE;
    }

    // Nobody else can open it before. Its player may, and then it isn't closed.
    private async Task Release(IPlayerCharacterData character)
    {
        while (reserved.TryGetValue(character.Id, out var storageId) && IsHere(character) && !IsOpen(character))
        {
            var (isKept, _) = await OnlineHandler.Map.Exchange(
                character,
                () => !IsOpen(character) && reserved.GetValueOrDefault(character.Id) == storageId && reserved.Remove(character.Id),
                async () =>
                {
                    var saved = await OnlineHandler.Database.UpdateStorageItemsAsync(new()
                    {
                        StorageType = storageId.storageType,
                        StorageOwnerId = storageId.storageOwnerId,
                        StorageItems = GetStorageItems(storageId),
                        DeleteStorageReservation = true,
                    });
                    return new DatabaseApiResult<EmptyAnswer> { IsError = saved.IsError };
                },
                () => reserved[character.Id] = storageId);
            if (isKept)
                return;
            await Wait.UnscaledMilliseconds(500);
        }
    }

    private bool IsOpen(IPlayerCharacterData character) =>
        GameInstance.ServerUserHandlers!.TryGetConnectionId(character.Id, out var connectionId) && TryGetOpenedStorageId(connectionId, out _);

    private static bool IsHere(IPlayerCharacterData character) => character is BasePlayerCharacterEntity { IsWarping: false } entity && entity.Exists();

    private struct EmptyAnswer;
}
