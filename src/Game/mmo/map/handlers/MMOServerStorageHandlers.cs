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

    protected override async Task<UITextKeys> Load(long connectionId, IPlayerCharacterData playerCharacter, StorageId storageId)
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
        SetStorageItems(storageId, found.Response.StorageItems ?? []);
        reserved[playerCharacter.Id] = storageId;
        return UITextKeys.NONE;
    }

    public override async Task CloseStorage(long connectionId)
    {
        var isKnown = GameInstance.ServerUserHandlers!.TryGetPlayerCharacter(connectionId, out var character);
        await base.CloseStorage(connectionId);
        if (isKnown && character is BasePlayerCharacterEntity entity && entity.Exists())
            await Release(entity);
    }

    public override void ClearStorage()
    {
        base.ClearStorage();
        reserved.Clear();
    }

    // Nobody else can open it before.
    private async Task Release(IPlayerCharacterData character)
    {
        while (reserved.TryGetValue(character.Id, out var storageId) && character is BasePlayerCharacterEntity { IsWarping: false } entity && entity.Exists())
        {
            var items = GetStorageItems(storageId);
            var (isKept, _) = await OnlineHandler.Map.Exchange(
                character,
                () => reserved.Remove(character.Id),
                async () =>
                {
                    var saved = await OnlineHandler.Database.UpdateStorageItemsAsync(new()
                    {
                        StorageType = storageId.storageType,
                        StorageOwnerId = storageId.storageOwnerId,
                        StorageItems = items,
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

    private struct EmptyAnswer;
}
