/*
 * Keeps the guilds by id, together with the open invitations, in static collections that all
 * instances share. An invitation is a text key in a set: it is added along with a timer and leaves
 * when it is answered or its time is up. Guild exp takes its own path, where it is checked, added,
 * stored and then reported to the members.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>All guilds, while the server runs.</summary>
public partial class DefaultServerGuildHandlers : Component, IServerGuildHandlers
{
    public const int GuildInvitationDuration = InvitationTime.Milliseconds;

    public static readonly Dictionary<int, GuildData> Guilds = [];
    public static readonly Dictionary<long, GuildData> UpdatingGuildMembers = [];
    public static readonly HashSet<string> GuildInvitations = [];

    private readonly InvitationTime invitationTime = new();

    public int GuildsCount => Guilds.Count;

    /// <summary>
    /// A copy of the list, so that a caller may add or remove guilds while going through it. The
    /// guilds in it are the stored objects themselves.
    /// </summary>
    public IEnumerable<GuildData> GetGuilds() => Guilds.Values.ToArray();

    public bool TryGetGuild(int guildId, [NotNullWhen(true)] out GuildData? guildData) => Guilds.TryGetValue(guildId, out guildData);

    public bool ContainsGuild(int guildId) => Guilds.ContainsKey(guildId);

    /// <summary>
    /// Null is ignored and doesn't remove the guild; RemoveGuild does that.
    /// </summary>
    public void SetGuild(int guildId, GuildData? guildData)
    {
        if (guildData is not null)
            Guilds[guildId] = guildData;
    }

    public void RemoveGuild(int guildId) => Guilds.Remove(guildId);

    public bool HasGuildInvitation(int guildId, string characterId) => GuildInvitations.Contains(GetGuildInvitationId(guildId, characterId));

    public void AppendGuildInvitation(int guildId, string characterId)
    {
        GuildInvitations.Add(GetGuildInvitationId(guildId, characterId));
        // Not awaited, so the caller goes on while the time runs.
        DelayRemoveGuildInvitation(guildId, characterId).Forget();
    }

    public void RemoveGuildInvitation(int guildId, string characterId) => GuildInvitations.Remove(GetGuildInvitationId(guildId, characterId));

    /// <summary>
    /// Guild 12 and character abc give 12_abc. Adding, finding and removing must all build the key
    /// here, or they would miss each other.
    /// </summary>
    public string GetGuildInvitationId(int guildId, string characterId) => $"{guildId}_{characterId}";

    public async Task DelayRemoveGuildInvitation(int guildId, string characterId)
    {
        if (await invitationTime.Pass(GetGuildInvitationId(guildId, characterId)))
            RemoveGuildInvitation(guildId, characterId);
    }

    public void ClearGuild()
    {
        Guilds.Clear();
        UpdatingGuildMembers.Clear();
        GuildInvitations.Clear();
    }

    public void IncreaseGuildExp(IPlayerCharacterData playerCharacter, int exp) => IncreaseGuildExpRoutine(playerCharacter, exp).Forget();

    private async Task IncreaseGuildExpRoutine(IPlayerCharacterData playerCharacter, int exp)
    {
        await Wait.Frame;
        // Checked after the wait, so what counts is the player's guild at that time and not at the
        // call.
        var result = this.CanIncreaseGuildExp(playerCharacter, exp);
        if (!result.IsSuccess)
            return;
        result.Guild!.IncreaseGuildExp(GameInstance.Singleton.SocialSystemSetting.GuildExpTree, exp);
        SetGuild(result.GuildId, result.Guild);
        // Without message handlers the exp still counts, only the notice is left out.
        GameInstance.ServerGameMessageHandlers?.SendSetGuildLevelExpSkillPointToMembers(result.Guild);
    }
}
