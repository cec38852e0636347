using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>All guilds, while the server runs.</summary>
public partial class DefaultServerGuildHandlers : Component, IServerGuildHandlers
{
    public const int GuildInvitationDuration = 10000;

    public static readonly Dictionary<int, GuildData> Guilds = [];
    private static readonly Invitations s_guildInvitations = new(GuildInvitationDuration / 1000f);

    public int GuildsCount => Guilds.Count;

    public IEnumerable<GuildData> GetGuilds() => Guilds.Values.ToArray();

    public bool TryGetGuild(int guildId, [NotNullWhen(true)] out GuildData? guildData) => Guilds.TryGetValue(guildId, out guildData);

    public bool ContainsGuild(int guildId) => Guilds.ContainsKey(guildId);

    public void SetGuild(int guildId, GuildData? guildData)
    {
        if (guildData is not null)
            Guilds[guildId] = guildData;
    }

    public void RemoveGuild(int guildId) => Guilds.Remove(guildId);

    public bool HasGuildInvitation(int guildId, string characterId) => s_guildInvitations.Has(guildId, characterId);

    public void AppendGuildInvitation(int guildId, string characterId) => s_guildInvitations.Append(guildId, characterId);

    public void RemoveGuildInvitation(int guildId, string characterId) => s_guildInvitations.Remove(guildId, characterId);

    public void ClearGuild()
    {
        Guilds.Clear();
        s_guildInvitations.Clear();
    }

    public void IncreaseGuildExp(IPlayerCharacterData playerCharacter, int exp) => IncreaseGuildExpRoutine(playerCharacter, exp).Forget();

    private async Task IncreaseGuildExpRoutine(IPlayerCharacterData playerCharacter, int exp)
    {
        await Wait.Frame;
        var result = this.CanIncreaseGuildExp(playerCharacter, exp);
        if (!result.IsSuccess)
            return;
        result.Guild!.IncreaseGuildExp(GameInstance.Singleton.SocialSystemSetting.GuildExpTree, exp);
        SetGuild(result.GuildId, result.Guild);
        GameInstance.ServerGameMessageHandlers?.SendSetGuildLevelExpSkillPointToMembers(result.Guild);
    }
}
