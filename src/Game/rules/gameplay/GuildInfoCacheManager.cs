using Engine.Net;

namespace Torvane;

/// <summary>What name plates tell of other players' guilds. One question is sent for all who ask at the same time.</summary>
public static partial class GuildInfoCacheManager
{
    private const float SecondsToKeep = 5;

    private static readonly Dictionary<int, (GuildListEntry Guild, double Time)> s_caches = [];
    private static readonly HashSet<int> s_loadingIds = [];

    /// <summary>A guild is known, or has changed. Whoever asked while another did hears of it here only.</summary>
    public static event Action<GuildListEntry>? onSetGuildInfo;

    public static void LoadOrGetGuildInfoFromCache(int guildId, Action<GuildListEntry> callback)
    {
        if (s_loadingIds.Contains(guildId))
            return;
        if (s_caches.TryGetValue(guildId, out var known) && Time.UnscaledNow - known.Time < SecondsToKeep)
        {
            callback(known.Guild);
            return;
        }
        if (GameInstance.ClientGuildHandlers is not { } handlers)
            return;
        s_loadingIds.Add(guildId);
        handlers.RequestGetGuildInfo(new() { guildId = guildId }, (_, code, response) =>
        {
            s_loadingIds.Remove(guildId);
            if (code != ResponseCode.Success)
                return;
            SetCache(response.guild);
            callback(response.guild);
        });
    }

    public static void SetCache(GuildListEntry guild)
    {
        s_caches[guild.Id] = (guild, Time.UnscaledNow);
        onSetGuildInfo?.Invoke(guild);
    }

    public static void ClearCache(int guildId) => s_caches.Remove(guildId);
}
