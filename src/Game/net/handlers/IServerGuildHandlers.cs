/*
 * Keeps guilds by their id, and invitations by guild id and character id together, so one
 * character can be invited by several guilds.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>The guilds with members on this server, and who is invited.</summary>
public partial interface IServerGuildHandlers
{
    int GuildsCount { get; }

    IEnumerable<GuildData> GetGuilds();

    /// <summary>
    /// Read guildData only after true; it may be null otherwise.
    /// </summary>
    bool TryGetGuild(int guildId, [NotNullWhen(true)] out GuildData? guildData);

    bool ContainsGuild(int guildId);

    /// <summary>
    /// The guildData may be null, so an implementation has to cope with that.
    /// </summary>
    void SetGuild(int guildId, GuildData? guildData);

    void RemoveGuild(int guildId);

    bool HasGuildInvitation(int guildId, string characterId);

    void AppendGuildInvitation(int guildId, string characterId);

    void RemoveGuildInvitation(int guildId, string characterId);

    void ClearGuild();

    void IncreaseGuildExp(IPlayerCharacterData playerCharacter, int exp);
}
