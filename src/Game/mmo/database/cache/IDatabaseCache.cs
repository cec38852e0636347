/*
 * Lets the database service keep names, balances, characters, buildings, groups and item lists at
 * hand, behind tasks, so that the caller doesn't depend on how they are kept. Getters wrap the
 * answer in DatabaseCacheResult, whose HasValue must be looked at before Value; removing an entry
 * brings its getter back to knowing nothing. LocalDatabaseCache carries this out in memory.
 */
namespace Torvane;

/// <summary>What the database service knows without asking the store. Every answer comes at the next frame.</summary>
public partial interface IDatabaseCache
{
    // Names that are taken, in any case of their letters
    Task<bool> AddUsername(string username);
    /// <summary>
    /// False says that the name was not added here; it doesn't prove that the store lacks it.
    /// </summary>
    Task<bool> ContainsUsername(string username);
    Task<bool> RemoveUsername(string username);
    Task<bool> AddEmail(string email);
    Task<bool> ContainsEmail(string email);
    Task<bool> RemoveEmail(string email);
    Task<bool> AddCharacterName(string characterName);
    Task<bool> ContainsCharacterName(string characterName);
    Task<bool> RemoveCharacterName(string characterName);
    Task<bool> AddGuildName(string guildName);
    Task<bool> ContainsGuildName(string guildName);
    Task<bool> RemoveGuildName(string guildName);

    // Users
    Task<bool> SetUserAccessToken(string userId, string accessToken);
    Task<DatabaseCacheResult<string>> GetUserAccessToken(string userId);
    Task<bool> RemoveUserAccessToken(string userId);
    Task<bool> SetUserGold(string userId, int gold);
    /// <summary>
    /// With 0 gold stored, HasValue is true and Value 0; with nothing stored, HasValue is false and
    /// Value is 0 as well. Reading Value alone mixes the two up.
    /// </summary>
    Task<DatabaseCacheResult<int>> GetUserGold(string userId);
    Task<bool> RemoveUserGold(string userId);
    Task<bool> SetUserCash(string userId, int cash);
    Task<DatabaseCacheResult<int>> GetUserCash(string userId);
    Task<bool> RemoveUserCash(string userId);

    // Characters, and what others see of them
    Task<bool> SetPlayerCharacter(PlayerCharacterData playerCharacter);
    Task<DatabaseCacheResult<PlayerCharacterData>> GetPlayerCharacter(string characterId);
    Task<bool> RemovePlayerCharacter(string characterId);
    /// <summary>
    /// Changes one field of a character that is already kept; in LocalDatabaseCache an unknown id
    /// gives false and creates nothing.
    /// </summary>
    Task<bool> SetPlayerCharacterPartyId(string characterId, int partyId);
    Task<bool> SetPlayerCharacterGuildId(string characterId, int guildId);
    Task<bool> SetPlayerCharacterGuildIdAndRole(string characterId, int guildId, byte guildRole);
    Task<bool> SetSocialCharacter(SocialCharacterData playerCharacter);
    Task<DatabaseCacheResult<SocialCharacterData>> GetSocialCharacter(string characterId);
    Task<bool> RemoveSocialCharacter(string characterId);
    Task<bool> SetSocialCharacterPartyId(string characterId, int partyId);
    Task<bool> SetSocialCharacterGuildId(string characterId, int guildId);
    /// <summary>
    /// Player and social characters are kept apart, so a change of guild needs this call and
    /// SetPlayerCharacterGuildIdAndRole to show in both.
    /// </summary>
    Task<bool> SetSocialCharacterGuildIdAndRole(string characterId, int guildId, byte guildRole);

    // Buildings of a channel and map
    Task<bool> SetBuilding(string channel, string mapName, BuildingSaveData building);
    Task<DatabaseCacheResult<BuildingSaveData>> GetBuilding(string channel, string mapName, string buildingId);
    Task<bool> RemoveBuilding(string channel, string mapName, string buildingId);
    /// <summary>
    /// Adds to what is known of the map and replaces buildings with the same id; those not named
    /// stay.
    /// </summary>
    Task<bool> SetBuildings(string channel, string mapName, IEnumerable<BuildingSaveData> buildings);
    Task<DatabaseCacheResult<IEnumerable<BuildingSaveData>>> GetBuildings(string channel, string mapName);
    Task<bool> RemoveBuildings(string channel, string mapName);

    // Groups
    Task<bool> SetParty(PartyData party);
    Task<DatabaseCacheResult<PartyData>> GetParty(int id);
    Task<bool> RemoveParty(int id);
    Task<bool> SetGuild(GuildData guild);
    Task<DatabaseCacheResult<GuildData>> GetGuild(int id);
    Task<bool> RemoveGuild(int id);

    // Storages and summons
    Task<bool> SetStorageItems(StorageType storageType, string storageOwnerId, List<CharacterItem> items);
    /// <summary>
    /// The owner alone isn't enough: the same owner id under another StorageType is another list.
    /// </summary>
    Task<DatabaseCacheResult<List<CharacterItem>>> GetStorageItems(StorageType storageType, string storageOwnerId);
    Task<bool> RemoveStorageItems(StorageType storageType, string storageOwnerId);
    Task<bool> SetSummonBuffs(string characterId, List<CharacterBuff> items);
    Task<DatabaseCacheResult<List<CharacterBuff>>> GetSummonBuffs(string characterId);
    Task<bool> RemoveSummonBuffs(string characterId);
}
