/*
 * Loads and saves worlds, storages, characters and summon buffs through save objects that are kept
 * and refilled from call to call. PreSpawnEntities reads the host's world and storages, places the
 * buildings, fills the caller's dictionary and then sets isReadyToSave. The world, the host's
 * storages and the summon buffs are written only while that flag is set; characters and a player's
 * own storage don't depend on it. Storages lie in the file as a flat list of items, which Append
 * writes and Group turns back into lists by owner.
 */
using Engine.Storage;

namespace Torvane;

/// <summary>
/// Files in the data folder. What belongs to a world is written only between the moment at which it was loaded and the
/// next change of scene, so that a half-loaded map never replaces a whole one.
/// </summary>
public partial class DefaultGameSaveSystem : BaseGameSaveSystem
{
    private readonly WorldSaveData worldSaveData = new();
    private readonly SummonBuffsSaveData summonBuffsSaveData = new();
    private readonly StorageSaveData hostStorageSaveData = new();
    private readonly StorageSaveData playerStorageSaveData = new();
    private bool isReadyToSave;
    /// <summary>
    /// Guild gold from the host's file that belongs to no running guild. It is written back with
    /// each save of the storages until TakeForgottenGold hands it out.
    /// </summary>
    private int forgottenGold;

    public override void OnServerStart() => isReadyToSave = false;

    public override void OnSceneChanging() => isReadyToSave = false;

    public override async Task PreSpawnEntities(
        IPlayerCharacterData? hostPlayerCharacterData, IDictionary<StorageId, List<CharacterItem>> storageItems)
    {
        // Closed before anything is loaded, so a save that comes in between can't write
        // half-filled data over the file.
        isReadyToSave = false;
        // Group adds to lists that it finds, so items left from an earlier map would otherwise
        // appear twice.
        storageItems.Clear();
        forgottenGold = 0;
        // Without a host, or with an empty id, nothing is read: the storages stay empty, and
        // saving is still opened below.
        if (hostPlayerCharacterData is { Id.Length: > 0 } host)
        {
            TryLoad("the world", () => worldSaveData.LoadPersistentData(host.Id, BaseGameNetworkManager.CurrentMapInfo!.Id));
            SavedBuildings.Place(worldSaveData.buildings);
            TryLoad("the storages", () => hostStorageSaveData.LoadPersistentData(host.Id));
            Group(hostStorageSaveData, storageItems);
            // Guilds go along to the next map, with their gold.
            if (GameInstance.ServerGuildHandlers is not { GuildsCount: > 0 })
                forgottenGold = hostStorageSaveData.guildGold;
        }
        // Also reached when a load failed with a SaveException, since TryLoad keeps that to
        // itself.
        isReadyToSave = true;
        await Wait.Frame;
    }

    public override void SaveWorld(IPlayerCharacterData hostPlayerCharacterData, IEnumerable<IBuildingSaveData> buildings)
    {
        // The map must exist because its id is part of what the world is saved under.
        if (!isReadyToSave || !BaseGameNetworkManager.CurrentMapInfo.Exists())
            return;
        worldSaveData.buildings.Clear();
        // Each building is copied into a record of its own, so the save data doesn't hold on to
        // the building itself.
        foreach (var building in buildings)
            worldSaveData.buildings.Add(building.CloneTo(new BuildingSaveData()));
        worldSaveData.SavePersistentData(hostPlayerCharacterData.Id, BaseGameNetworkManager.CurrentMapInfo.Id);
    }

    /// <summary>Guests keep their own storages.</summary>
    public override void SaveStorage(IPlayerCharacterData hostPlayerCharacterData, IDictionary<StorageId, List<CharacterItem>> storageItems)
    {
        if (!isReadyToSave)
            return;
        hostStorageSaveData.storageItems.Clear();
        foreach (var (storageId, items) in storageItems)
        {
            // With host A, the player storage of A is kept and that of guest B left out; storages
            // of other types are kept whoever owns them.
            if (storageId.storageType != StorageType.Player || storageId.storageOwnerId == hostPlayerCharacterData.Id)
                Append(hostStorageSaveData, storageId, items);
        }
        // Starts from the unclaimed gold and adds what running guilds hold: 500 unclaimed with
        // guilds of 200 and 100 gives 800. While guilds run on over a change of map,
        // PreSpawnEntities leaves the unclaimed part at 0, so their gold isn't counted twice.
        hostStorageSaveData.guildGold = forgottenGold;
        foreach (var guild in GameInstance.ServerGuildHandlers?.GetGuilds() ?? [])
            hostStorageSaveData.guildGold = hostStorageSaveData.guildGold.Increase(guild.gold);
        hostStorageSaveData.SavePersistentData(hostPlayerCharacterData.Id);
    }

    /// <summary>Keeps the storages of worlds that the character hosts at other times.</summary>
    public override void SavePlayerStorage(IPlayerCharacterData playerCharacterData, List<CharacterItem> storageItems)
    {
        var storageId = new StorageId(StorageType.Player, playerCharacterData.Id);
        // Takes out only this character's own entries. The rest is written again as last loaded,
        // so LoadPlayerStorage must have run for the same character before.
        playerStorageSaveData.storageItems.RemoveAll(entry => entry.storageType == storageId.storageType && entry.storageOwnerId == storageId.storageOwnerId);
        Append(playerStorageSaveData, storageId, storageItems);
        playerStorageSaveData.SavePersistentData(playerCharacterData.Id);
    }

    public override int TakeForgottenGold()
    {
        // Emptied as it is read: a second call gives 0, and the next save of the storages no
        // longer contains it. The caller has to put the gold somewhere.
        var gold = forgottenGold;
        forgottenGold = 0;
        return gold;
    }

    public override void SaveCharacter(IPlayerCharacterData playerCharacterData) => playerCharacterData.SavePersistentCharacterData();

    public override void SaveSummonBuffs(IPlayerCharacterData playerCharacterData, List<CharacterSummon> summons)
    {
        if (!isReadyToSave)
            return;
        summonBuffsSaveData.summonBuffs = SummonBuffsSaveData.Collect(summons);
        summonBuffsSaveData.SavePersistentData(playerCharacterData.Id);
    }

    public override List<PlayerCharacterData> LoadCharacters() => PlayerCharacterDataExtensions.LoadAllPersistentCharacterData();

    public override List<CharacterBuff> LoadSummonBuffs(IPlayerCharacterData playerCharacterData)
    {
        TryLoad("the buffs of summons", () => summonBuffsSaveData.LoadPersistentData(playerCharacterData.Id));
        // A new list, so adding or removing entries doesn't change the save data.
        return [.. summonBuffsSaveData.summonBuffs];
    }

    public override List<CharacterItem> LoadPlayerStorage(IPlayerCharacterData playerCharacterData)
    {
        if (playerCharacterData is not { Id.Length: > 0 })
            return [];
        TryLoad("the storage", () => playerStorageSaveData.LoadPersistentData(playerCharacterData.Id));
        var storages = new Dictionary<StorageId, List<CharacterItem>>();
        Group(playerStorageSaveData, storages);
        // Storages of other owners in the same file are dropped here, and a character without
        // entries gets an empty list.
        return storages.GetValueOrDefault(new StorageId(StorageType.Player, playerCharacterData.Id)) ?? [];
    }

    // What can't be read is set aside before its file is written again; the game goes on without it.
    private static void TryLoad(string what, Action load)
    {
        // Only a SaveException is caught; any other error goes on to the caller.
        try
        {
            load();
        }
        catch (SaveException error)
        {
            Log.Error(error, $"{what} can't be loaded");
            ClientGenericActions.SaveUnreadable(error.Path);
        }
    }

    private static void Append(StorageSaveData data, StorageId storageId, List<CharacterItem> items)
    {
        // One entry for each item, so an empty storage leaves no trace in the file. Old entries
        // aren't removed here; the callers do that first.
        foreach (var item in items)
            data.storageItems.Add(
                new StorageCharacterItem { storageType = storageId.storageType, storageOwnerId = storageId.storageOwnerId, characterItem = item });
    }

    private static void Group(StorageSaveData data, IDictionary<StorageId, List<CharacterItem>> storages)
    {
        // Entries for A, B and A again become two lists, with A's items in the order of the file.
        foreach (var entry in data.storageItems)
        {
            var storageId = new StorageId(entry.storageType, entry.storageOwnerId);
            if (!storages.TryGetValue(storageId, out var items))
                storages.Add(storageId, items = []);
            items.Add(entry.characterItem!);
        }
    }
}
