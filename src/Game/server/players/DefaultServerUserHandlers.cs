/*
 * Holds the tables by which the rest of the server finds player characters: by connection, id,
 * user id and name, and from id back to connection. PlayerCharacters decides who is in the game;
 * AddPlayerCharacter and RemovePlayerCharacter keep the other character tables in step with it.
 * User ids are kept apart, by connection, and aren't touched when a character comes or goes. The
 * tables are static and so outlive the component, until ClearUsersAndPlayerCharacters empties
 * them.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>Which player characters are in the game, by whatever they may be asked for.</summary>
public partial class DefaultServerUserHandlers : Component, IServerUserHandlers
{
    public static readonly Dictionary<long, IPlayerCharacterData> PlayerCharacters = [];
    public static readonly Dictionary<string, IPlayerCharacterData> PlayerCharactersById = [];
    public static readonly Dictionary<string, IPlayerCharacterData> PlayerCharactersByUserId = [];
    /// <summary>
    /// Holds one character per name, the one who came first; others of that name are reached by id
    /// or by going through all characters.
    /// </summary>
    public static readonly Dictionary<string, IPlayerCharacterData> PlayerCharactersByName = [];
    public static readonly Dictionary<string, long> PlayerCharacterConnectionIds = [];
    public static readonly Dictionary<long, string> UserIds = [];

    public int PlayerCharactersCount => PlayerCharacters.Count;

    public int UserIdsCount => UserIds.Count;

    /// <summary>
    /// Hands out a copy, so a caller may add or remove characters while going through it.
    /// </summary>
    public IEnumerable<IPlayerCharacterData> GetPlayerCharacters() => PlayerCharacters.Values.ToArray();

    public IEnumerable<string> GetUserIds() => UserIds.Values.ToArray();

    public bool TryGetPlayerCharacter(long connectionId, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter) =>
        PlayerCharacters.TryGetValue(connectionId, out playerCharacter);

    /// <summary>
    /// Takes a character's id, not a user's. On a miss the connection id is 0, so the returned bool
    /// has to be checked.
    /// </summary>
    public bool TryGetConnectionId(string id, out long connectionId) => PlayerCharacterConnectionIds.TryGetValue(id, out connectionId);

    public bool TryGetPlayerCharacterById(string id, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter) =>
        PlayerCharactersById.TryGetValue(id, out playerCharacter);

    public bool TryGetPlayerCharacterByUserId(string userId, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter) =>
        PlayerCharactersByUserId.TryGetValue(userId, out playerCharacter);

    public bool TryGetPlayerCharacterByName(string name, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter) =>
        PlayerCharactersByName.TryGetValue(name, out playerCharacter);

    public bool TryGetUserId(long connectionId, [NotNullWhen(true)] out string? userId) => UserIds.TryGetValue(connectionId, out userId);

    public bool AddPlayerCharacter(long connectionId, IPlayerCharacterData? playerCharacter)
    {
        // The pattern refuses a null character as well as a null or empty id, user id or name, so
        // none of them can reach the tables as a key.
        if (playerCharacter is not { Id.Length: > 0, UserId.Length: > 0, CharacterName.Length: > 0 })
            return false;
        // This is the gate: a connection that already has a character is refused before any other
        // table is changed.
        if (!PlayerCharacters.TryAdd(connectionId, playerCharacter))
            return false;
        // TryAdd leaves an earlier entry in place. If two characters of one user are in the game,
        // the user's id keeps leading to the first.
        PlayerCharactersById.TryAdd(playerCharacter.Id, playerCharacter);
        PlayerCharactersByUserId.TryAdd(playerCharacter.UserId, playerCharacter);
        PlayerCharactersByName.TryAdd(playerCharacter.CharacterName, playerCharacter);
        PlayerCharacterConnectionIds.TryAdd(playerCharacter.Id, connectionId);
        return true;
    }

    /// <summary>What others share with it, such as a user's id, stays theirs.</summary>
    public bool RemovePlayerCharacter(long connectionId)
    {
        // The removed character is needed below to find its entries in the other tables.
        if (!PlayerCharacters.Remove(connectionId, out var character))
            return false;
        RemoveEntriesOf(PlayerCharactersById, character);
        RemoveEntriesOf(PlayerCharactersByUserId, character);
        RemoveEntriesOf(PlayerCharactersByName, character);
        // Whoever has the same name can be found by it now.
        foreach (var other in PlayerCharacters.Values)
            PlayerCharactersByName.TryAdd(other.CharacterName, other);
        // Goes by connection instead of by the character's present id, which may no longer be the
        // key. Removing from a Dictionary inside foreach is allowed in current .NET; adding would
        // throw.
        foreach (var (id, owner) in PlayerCharacterConnectionIds)
        {
            if (owner == connectionId)
                PlayerCharacterConnectionIds.Remove(id);
        }
        return true;
    }

    /// <summary>
    /// The first user id of a connection stays; a second one returns false and changes nothing
    /// until RemoveUserId is called.
    /// </summary>
    public bool AddUserId(long connectionId, string userId) => UserIds.TryAdd(connectionId, userId);

    public bool RemoveUserId(long connectionId) => UserIds.Remove(connectionId);

    public void ClearUsersAndPlayerCharacters()
    {
        PlayerCharacters.Clear();
        PlayerCharactersById.Clear();
        PlayerCharactersByUserId.Clear();
        PlayerCharactersByName.Clear();
        PlayerCharacterConnectionIds.Clear();
        UserIds.Clear();
    }

    /// <summary>
    /// Throws, as do the three methods below, so a caller learns that nothing was done instead of
    /// taking it for a success.
    /// </summary>
    public void BanUserByCharacterName(string characterName, int days) => throw NoStore();

    public void UnbanUserByCharacterName(string characterName) => throw NoStore();

    public void MuteCharacterByName(string characterName, int minutes) => throw NoStore();

    public void UnmuteCharacterByName(string characterName) => throw NoStore();

    private static NotSupportedException NoStore() => new("this server keeps no list of those who are banned or muted");

    // Its id or name may have changed since it came.
    private static void RemoveEntriesOf(Dictionary<string, IPlayerCharacterData> table, IPlayerCharacterData character)
    {
        foreach (var (key, known) in table)
        {
            // Compares the object and not the key, so it finds entries under an old name and
            // spares those that belong to somebody else.
            if (ReferenceEquals(known, character))
                table.Remove(key);
        }
    }
}
