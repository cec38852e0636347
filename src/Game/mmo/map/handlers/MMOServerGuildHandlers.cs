using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Torvane.MMO;

/// <summary>Copies of the guilds that have members on this map.</summary>
public partial class MMOServerGuildHandlers : Component, IServerGuildHandlers
{
    public const int GuildInvitationDuration = InvitationTime.Milliseconds;

    public static readonly ConcurrentDictionary<int, GuildData> Guilds = new();
    public static readonly ConcurrentDictionary<string, bool> GuildInvitations = new();

    private readonly InvitationTime invitationTime = new();

    public int GuildsCount => Guilds.Count;

    public IEnumerable<GuildData> GetGuilds() => Guilds.Values;

    public bool TryGetGuild(int guildId, [NotNullWhen(true)] out GuildData? guildData) => Guilds.TryGetValue(guildId, out guildData);

    public bool ContainsGuild(int guildId) => Guilds.ContainsKey(guildId);

    public void SetGuild(int guildId, GuildData? guildData)
    {
        if (guildData is not null)
            Guilds[guildId] = guildData;
    }

    public void RemoveGuild(int guildId) => Guilds.TryRemove(guildId, out _);

    public bool HasGuildInvitation(int guildId, string characterId) => GuildInvitations.ContainsKey(GetGuildInvitationId(guildId, characterId));

    public void AppendGuildInvitation(int guildId, string characterId)
    {
        GuildInvitations[GetGuildInvitationId(guildId, characterId)] = true;
        DelayRemoveGuildInvitation(guildId, characterId).Forget();
    }

    public void RemoveGuildInvitation(int guildId, string characterId) => GuildInvitations.TryRemove(GetGuildInvitationId(guildId, characterId), out _);

    public string GetGuildInvitationId(int guildId, string characterId) => $"{guildId}_{characterId}";

    public async Task DelayRemoveGuildInvitation(int guildId, string characterId)
    {
        if (await invitationTime.Pass(GetGuildInvitationId(guildId, characterId)))
            RemoveGuildInvitation(guildId, characterId);
    }

    public void ClearGuild()
    {
        Guilds.Clear();
        GuildInvitations.Clear();
    }

    /// <summary>Monsters die by the second, so what they are worth to a guild is handed in now and then.</summary>
    public void IncreaseGuildExp(IPlayerCharacterData playerCharacter, int exp)
    {
        if (this.CanIncreaseGuildExp(playerCharacter, exp).IsSuccess)
            OnlineHandler.Map.CollectGuildExp(playerCharacter.GuildId, exp);
    }
}
