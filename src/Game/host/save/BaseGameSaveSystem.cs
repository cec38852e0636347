namespace Torvane;

/// <summary>Where characters, and the worlds that they host, are kept when there is no cluster.</summary>
public abstract partial class BaseGameSaveSystem : Definition
{
    public abstract void OnServerStart();

    /// <summary>Puts what was saved of the map and the storages into the game.</summary>
    public abstract Task PreSpawnEntities(IPlayerCharacterData? hostPlayerCharacterData, IDictionary<StorageId, List<CharacterItem>> storageItems);

    public abstract void SaveWorld(IPlayerCharacterData hostPlayerCharacterData, IEnumerable<IBuildingSaveData> buildings);

    public abstract void SaveStorage(IPlayerCharacterData hostPlayerCharacterData, IDictionary<StorageId, List<CharacterItem>> storageItems);

    public abstract void SavePlayerStorage(IPlayerCharacterData playerCharacterData, List<CharacterItem> storageItems);

    public abstract void SaveCharacter(IPlayerCharacterData playerCharacterData);

    public abstract void SaveSummonBuffs(IPlayerCharacterData playerCharacterData, List<CharacterSummon> summons);

    public abstract List<PlayerCharacterData> LoadCharacters();

    public abstract List<CharacterBuff> LoadSummonBuffs(IPlayerCharacterData playerCharacterData);

    public abstract List<CharacterItem> LoadPlayerStorage(IPlayerCharacterData playerCharacterData);

    public abstract void OnSceneChanging();

    /// <summary>The gold of guilds that a killed game had no time to end. It is given once.</summary>
    public virtual int TakeForgottenGold() => 0;
}
