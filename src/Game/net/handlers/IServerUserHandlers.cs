/*
 * Keeps two records by connection: the player character and the user id. They are added and
 * removed apart, so a connection can have one without the other, and ClearUsersAndPlayerCharacters
 * names both.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>Which users and player characters are in the game.</summary>
public partial interface IServerUserHandlers
{
    int PlayerCharactersCount { get; }

    IEnumerable<IPlayerCharacterData> GetPlayerCharacters();

    bool TryGetPlayerCharacter(long connectionId, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter);

    /// <summary>
    /// The id is a character's, as SendUpdateUnfulfillHelpRequest passes one. Use connectionId only
    /// after true.
    /// </summary>
    bool TryGetConnectionId(string id, out long connectionId);

    bool TryGetPlayerCharacterById(string id, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter);

    /// <summary>
    /// Looks for the character by its user, not by its own id as TryGetPlayerCharacterById does;
    /// both ids are strings, so the compiler won't notice a mix-up.
    /// </summary>
    bool TryGetPlayerCharacterByUserId(string userId, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter);

    bool TryGetPlayerCharacterByName(string name, [NotNullWhen(true)] out IPlayerCharacterData? playerCharacter);

    bool AddPlayerCharacter(long connectionId, IPlayerCharacterData playerCharacter);

    bool RemovePlayerCharacter(long connectionId);

    void ClearUsersAndPlayerCharacters();

    int UserIdsCount { get; }

    IEnumerable<string> GetUserIds();

    bool TryGetUserId(long connectionId, [NotNullWhen(true)] out string? userId);

    bool AddUserId(long connectionId, string userId);

    bool RemoveUserId(long connectionId);

    /// <summary>
    /// Counts in days, while muting counts in minutes.
    /// </summary>
    void BanUserByCharacterName(string characterName, int days);

    void UnbanUserByCharacterName(string characterName);

    void MuteCharacterByName(string characterName, int minutes);

    void UnmuteCharacterByName(string characterName);
}
