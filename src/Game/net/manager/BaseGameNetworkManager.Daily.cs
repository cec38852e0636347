namespace Torvane;

// For servers that keep guilds' requests for help and players' daily counts; here nothing is kept.
public abstract partial class BaseGameNetworkManager
{
    public virtual Task<GuildRequestHelpDatas?> LoadGuildHelpRoutine(int guildId) => Task.FromResult<GuildRequestHelpDatas?>(null);

    public virtual Task UpdateGuildHelpRoutine(int guildId, GuildRequestHelpDatas helpDatas) => Task.CompletedTask;

    public virtual Task<GetUserDailyResp?> LoadPlayerDailyRoutine(string characterId) => Task.FromResult<GetUserDailyResp?>(null);

    public virtual Task UpdatePlayerDailyRoutine(SetUserDailyReq request) => Task.CompletedTask;
}
