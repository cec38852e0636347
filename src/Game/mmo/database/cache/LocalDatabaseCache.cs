/*
 * Keeps the cache in one concurrent dictionary per kind of data. Public methods pick the
 * dictionary and key, and the work goes, mostly by way of Set, Get and Remove, into Later, which
 * posts it to MainLoop and hands back a task that ends when the posted work has run. Because of
 * that delay a read sees the state at the time it runs, not at the time of the call. Changes to
 * fields of a kept character go through ChangePlayerCharacter or ChangeSocialCharacter, which look
 * at the dictionary at once and answer false for an unknown id.
 */
using System.Collections.Concurrent;

namespace Torvane;

/// <summary>In the memory of the service. It holds the very records that it is given, until somebody removes them.</summary>
public partial class LocalDatabaseCache : IDatabaseCache
{
    /// <summary>
    /// Used as a set: the key is what counts, and the stored true is never read. The comparer
    /// ignores case, so after AddUsername("Anna") a ContainsUsername("ANNA") gives true and
    /// AddUsername("anna") gives false.
    /// </summary>
    private readonly ConcurrentDictionary<string, bool> _cachedUsernames = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<string, bool> _cachedEmails = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<string, bool> _cachedCharacterNames = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<string, bool> _cachedGuildNames = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<string, string> _cachedUserAccessTokens = new();
    private readonly ConcurrentDictionary<string, int> _cachedUserGolds = new();
    private readonly ConcurrentDictionary<string, int> _cachedUserCashes = new();
    private readonly ConcurrentDictionary<string, PlayerCharacterData> _cachedPlayerCharacters = new();
    private readonly ConcurrentDictionary<string, SocialCharacterData> _cachedSocialCharacters = new();
    /// <summary>
    /// Two levels: the outer key is channel and map together, the inner one the building's Id. The
    /// tuple compares by its parts, so a freshly made (channel, mapName) finds the entry.
    /// </summary>
    private readonly ConcurrentDictionary<(string Channel, string Map), ConcurrentDictionary<string, BuildingSaveData>> _cachedBuilding = new();
    private readonly ConcurrentDictionary<int, PartyData> _cachedParties = new();
    private readonly ConcurrentDictionary<int, GuildData> _cachedGuilds = new();
    /// <summary>
    /// The key is built anew for each call, so lookups rely on StorageId comparing by its contents.
    /// </summary>
    private readonly ConcurrentDictionary<StorageId, List<CharacterItem>> _cachedStorageItems = new();
    private readonly ConcurrentDictionary<string, List<CharacterBuff>> _cachedSummonBuffs = new();

    // Names that are taken, in any case of their letters
    public Task<bool> AddUsername(string username) => Later(() => _cachedUsernames.TryAdd(username, true));

    public Task<bool> ContainsUsername(string username) => Later(() => _cachedUsernames.ContainsKey(username));

    public Task<bool> RemoveUsername(string username) => Later(() => _cachedUsernames.TryRemove(username, out _));

    /// <summary>
    /// TryAdd leaves an existing entry alone and gives false, so the answer tells whether the
    /// address was free here.
    /// </summary>
    public Task<bool> AddEmail(string email) => Later(() => _cachedEmails.TryAdd(email, true));

    public Task<bool> ContainsEmail(string email) => Later(() => _cachedEmails.ContainsKey(email));

    public Task<bool> RemoveEmail(string email) => Later(() => _cachedEmails.TryRemove(email, out _));

    public Task<bool> AddCharacterName(string characterName) => Later(() => _cachedCharacterNames.TryAdd(characterName, true));

    public Task<bool> ContainsCharacterName(string characterName) => Later(() => _cachedCharacterNames.ContainsKey(characterName));

    public Task<bool> RemoveCharacterName(string characterName) => Later(() => _cachedCharacterNames.TryRemove(characterName, out _));

    public Task<bool> AddGuildName(string guildName) => Later(() => _cachedGuildNames.TryAdd(guildName, true));

    public Task<bool> ContainsGuildName(string guildName) => Later(() => _cachedGuildNames.ContainsKey(guildName));

    public Task<bool> RemoveGuildName(string guildName) => Later(() => _cachedGuildNames.TryRemove(guildName, out _));

    // Users
    public Task<bool> SetUserAccessToken(string userId, string accessToken) => Set(_cachedUserAccessTokens, userId, accessToken);

    public Task<DatabaseCacheResult<string>> GetUserAccessToken(string userId) => Get(_cachedUserAccessTokens, userId);

    public Task<bool> RemoveUserAccessToken(string userId) => Remove(_cachedUserAccessTokens, userId);

    public Task<bool> SetUserGold(string userId, int gold) => Set(_cachedUserGolds, userId, gold);

    public Task<DatabaseCacheResult<int>> GetUserGold(string userId) => Get(_cachedUserGolds, userId);

    public Task<bool> RemoveUserGold(string userId) => Remove(_cachedUserGolds, userId);

    public Task<bool> SetUserCash(string userId, int cash) => Set(_cachedUserCashes, userId, cash);

    public Task<DatabaseCacheResult<int>> GetUserCash(string userId) => Get(_cachedUserCashes, userId);

    public Task<bool> RemoveUserCash(string userId) => Remove(_cachedUserCashes, userId);

    // Characters, and what others see of them
    public Task<bool> SetPlayerCharacter(PlayerCharacterData playerCharacter) => Set(_cachedPlayerCharacters, playerCharacter.Id, playerCharacter);

    public Task<DatabaseCacheResult<PlayerCharacterData>> GetPlayerCharacter(string characterId) => Get(_cachedPlayerCharacters, characterId);

    public Task<bool> RemovePlayerCharacter(string characterId) => Remove(_cachedPlayerCharacters, characterId);

    public Task<bool> SetPlayerCharacterPartyId(string characterId, int partyId) =>
        ChangePlayerCharacter(characterId, character => character.PartyId = partyId);

    public Task<bool> SetPlayerCharacterGuildId(string characterId, int guildId) =>
        ChangePlayerCharacter(characterId, character => character.GuildId = guildId);

    /// <summary>
    /// Both fields are assigned in one change, so the role never stays behind from the former
    /// guild.
    /// </summary>
    public Task<bool> SetPlayerCharacterGuildIdAndRole(string characterId, int guildId, byte guildRole) =>
        ChangePlayerCharacter(characterId, character => (character.GuildId, character.GuildRole) = (guildId, guildRole));

    public Task<bool> SetSocialCharacter(SocialCharacterData playerCharacter) => Set(_cachedSocialCharacters, playerCharacter.id, playerCharacter);

    public Task<DatabaseCacheResult<SocialCharacterData>> GetSocialCharacter(string characterId) => Get(_cachedSocialCharacters, characterId);

    public Task<bool> RemoveSocialCharacter(string characterId) => Remove(_cachedSocialCharacters, characterId);

    /// <summary>
    /// The with expression makes a changed copy and leaves the given value as it was;
    /// ChangeSocialCharacter therefore has to store what comes back.
    /// </summary>
    public Task<bool> SetSocialCharacterPartyId(string characterId, int partyId) =>
        ChangeSocialCharacter(characterId, character => character with { partyId = partyId });

    public Task<bool> SetSocialCharacterGuildId(string characterId, int guildId) =>
        ChangeSocialCharacter(characterId, character => character with { guildId = guildId });

    public Task<bool> SetSocialCharacterGuildIdAndRole(string characterId, int guildId, byte guildRole) =>
        ChangeSocialCharacter(characterId, character => character with { guildId = guildId, guildRole = guildRole });

    // Buildings of a channel and map
    public Task<bool> SetBuilding(string channel, string mapName, BuildingSaveData building) => SetBuildings(channel, mapName, [building]);

    public Task<DatabaseCacheResult<BuildingSaveData>> GetBuilding(string channel, string mapName, string buildingId) =>
        Later(() => _cachedBuilding.TryGetValue((channel, mapName), out var buildings) ? Find(buildings, buildingId) : default);

    /// <summary>
    /// Taking out the last building leaves the empty inner dictionary in place, so GetBuildings
    /// still answers that the map is known, with an empty list. RemoveBuildings makes it unknown
    /// again.
    /// </summary>
    public Task<bool> RemoveBuilding(string channel, string mapName, string buildingId) =>
        Later(() => _cachedBuilding.TryGetValue((channel, mapName), out var buildings) && buildings.TryRemove(buildingId, out _));

    /// <summary>
    /// Merges by Id: with A and B kept, setting B and C leaves A, the new B and C. The sequence is
    /// walked when the posted work runs, so the caller must not change it before the task ends.
    /// </summary>
    public Task<bool> SetBuildings(string channel, string mapName, IEnumerable<BuildingSaveData> buildings) => Later(() =>
    {
        // Made even when the sequence is empty, which records a map without buildings as known.
        var known = _cachedBuilding.GetOrAdd((channel, mapName), _ => new());
        foreach (var building in buildings)
            known[building.Id] = building;
        return true;
    });

    /// <summary>
    /// The buildings are copied into a new list, so one that is added or removed later doesn't
    /// disturb a caller still going through it.
    /// </summary>
    public Task<DatabaseCacheResult<IEnumerable<BuildingSaveData>>> GetBuildings(string channel, string mapName) => Later(() =>
        _cachedBuilding.TryGetValue((channel, mapName), out var buildings)
            ? new DatabaseCacheResult<IEnumerable<BuildingSaveData>>([.. buildings.Values]) : default);

    public Task<bool> RemoveBuildings(string channel, string mapName) => Remove(_cachedBuilding, (channel, mapName));

    // Groups
    public Task<bool> SetParty(PartyData party) => Set(_cachedParties, party.id, party);

    public Task<DatabaseCacheResult<PartyData>> GetParty(int id) => Get(_cachedParties, id);

    public Task<bool> RemoveParty(int id) => Remove(_cachedParties, id);

    public Task<bool> SetGuild(GuildData guild) => Set(_cachedGuilds, guild.id, guild);

    public Task<DatabaseCacheResult<GuildData>> GetGuild(int id) => Get(_cachedGuilds, id);

    public Task<bool> RemoveGuild(int id) => Remove(_cachedGuilds, id);

    // Storages and summons
    public Task<bool> SetStorageItems(StorageType storageType, string storageOwnerId, List<CharacterItem> items) =>
        Set(_cachedStorageItems, new StorageId(storageType, storageOwnerId), items);

    public Task<DatabaseCacheResult<List<CharacterItem>>> GetStorageItems(StorageType storageType, string storageOwnerId) =>
        Get(_cachedStorageItems, new StorageId(storageType, storageOwnerId));

    public Task<bool> RemoveStorageItems(StorageType storageType, string storageOwnerId) =>
        Remove(_cachedStorageItems, new StorageId(storageType, storageOwnerId));

    public Task<bool> SetSummonBuffs(string characterId, List<CharacterBuff> items) => Set(_cachedSummonBuffs, characterId, items);

    public Task<DatabaseCacheResult<List<CharacterBuff>>> GetSummonBuffs(string characterId) => Get(_cachedSummonBuffs, characterId);

    public Task<bool> RemoveSummonBuffs(string characterId) => Remove(_cachedSummonBuffs, characterId);

    private static Task<bool> Set<TKey, T>(ConcurrentDictionary<TKey, T> cached, TKey key, T value) where TKey : notnull =>
        Later(() =>
        {
            cached[key] = value;
            return true;
        });

    private static Task<DatabaseCacheResult<T>> Get<TKey, T>(ConcurrentDictionary<TKey, T> cached, TKey key) where TKey : notnull =>
        Later(() => Find(cached, key));

    private static Task<bool> Remove<TKey, T>(ConcurrentDictionary<TKey, T> cached, TKey key) where TKey : notnull =>
        Later(() => cached.TryRemove(key, out _));

    /// <summary>
    /// A default struct skips the initialisers, so HasValue is false for a missing key, while
    /// new(value) sets it to true whatever the value is.
    /// </summary>
    private static DatabaseCacheResult<T> Find<TKey, T>(ConcurrentDictionary<TKey, T> cached, TKey key) where TKey : notnull =>
        cached.TryGetValue(key, out var value) ? new(value) : default;

    // The record changes at once, for everybody who has it. Another may have taken its place by the next frame.
    private Task<bool> ChangePlayerCharacter(string id, Action<PlayerCharacterData> change)
    {
        // Looks at the dictionary on the caller's thread, before any posted work. A first
        // SetPlayerCharacter that hasn't run yet isn't seen, so await it beforehand or this
        // answers false.
        if (!_cachedPlayerCharacters.TryGetValue(id, out var known))
            return Task.FromResult(false);
        change(known);
        return Later(() =>
        {
            // Covers a SetPlayerCharacter that was still waiting when the change was asked for:
            // its record came in without the change and gets it now. If the known record is still
            // in place, it isn't changed twice.
            if (_cachedPlayerCharacters.TryGetValue(id, out var latest) && latest != known)
                change(latest);
            // True means that the character was known at the time of the call, even if it has been
            // removed since.
            return true;
        });
    }

    private Task<bool> ChangeSocialCharacter(string id, Func<SocialCharacterData, SocialCharacterData> change) =>
        !_cachedSocialCharacters.ContainsKey(id) ? Task.FromResult(false) : Later(() =>
        {
            // Reads the value afresh here and not at the call, so that two waiting changes add up:
            // a party change followed by a guild change keeps both. A character removed in the
            // meantime isn't put back.
            if (_cachedSocialCharacters.TryGetValue(id, out var latest))
                _cachedSocialCharacters[id] = change(latest);
            return true;
        });

    // Also for who asks from another thread.
    private static Task<T> Later<T>(Func<T> work)
    {
        // Made without RunContinuationsAsynchronously, so code awaiting the task may go on right
        // inside SetResult, within the posted work.
        var ending = new TaskCompletionSource<T>();
        MainLoop.Post(() =>
        {
            try
            {
                ending.SetResult(work());
            }
            catch (Exception error)
            {
                // An exception in the work goes to whoever awaits the task instead of escaping
                // into MainLoop. A null username, for instance, makes TryAdd throw
                // ArgumentNullException, which comes out at the await.
                ending.SetException(error);
            }
        });
        return ending.Task;
    }
}
