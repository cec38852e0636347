namespace Torvane;

/// <summary>A row of the characters with what its user owns.</summary>
internal sealed class StoredCharacter
{
    public const string Columns =
        """
        characters.id, characters.userId, holder, partyId, guildId, guildRole, sharedGuildExp, unmuteTime, data, gold as userGold, cash as userCash
        from characters left join users on users.userId = characters.userId
        """;

    public string id = "";
    public string userId = "";
    public string holder = "";
    public int partyId;
    public int guildId;
    public byte guildRole;
    public int sharedGuildExp;
    public long unmuteTime;
    public byte[] data = [];
    public int userGold;
    public int userCash;

    /// <summary>The record with what others than its map server write.</summary>
    public PlayerCharacterData Unpack()
    {
        var character = StoreForms.UnpackCharacter(data);
        (character.UserId, character.UnmuteTime, character.UserGold, character.UserCash) = (userId, unmuteTime, userGold, userCash);
        (character.PartyId, character.GuildId, character.GuildRole) = (partyId, guildId, guildRole);
        character.SharedGuildExp = guildId == 0 ? 0 : sharedGuildExp;
        return character;
    }
}
