using Engine.Net;
using Engine.Storage;

namespace Torvane;

// What the members of a guild ask of each other. Several maps may answer at once, so who has helped or fetched something is decided here.
public partial class DatabaseNetworkManager
{
    protected Task ReadGuildHelp(RequestContext context, ReadGuildReq request, RequestAnswer<GuildHelpResp> answer) =>
        DoAside(answer, store => new GuildHelpResp { HelpDatas = ReadHelp(store, request.GuildId) });

    /// <summary>Takes in the requests that are new. What becomes of them isn't changed by this.</summary>
    protected Task UpdateGuildHelp(RequestContext context, UpdateGuildHelpReq request, RequestAnswer<GuildHelpResp> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "guildId", request.GuildId);
            var guild = HoldGuild(store, request.GuildId, byServer);
            var asked = Array.FindAll(request.HelpDatas, one => guild.IsMember(one.CharacterId ?? ""));
            var known = GuildRequestHelpData.Join(ReadHelp(store, request.GuildId), asked, Time.UtcNow);
            SaveHelp(store, request.GuildId, known);
            return new GuildHelpResp { HelpDatas = known };
        });

    /// <summary>The frame that asks gives the helper his reward.</summary>
    protected Task HelpGuild(RequestContext context, HelpGuildReq request, RequestAnswer<EmptyMessage> answer) =>
        ChangeHelp(context, answer, request.GuildId, request.CharacterId, guild =>
            Array.TrueForAll(request.RequestIds ?? [], id => guild.Help(request.CharacterId!, id)));

    /// <summary>The frame that asks gives what was asked for.</summary>
    protected Task CollectGuildHelp(RequestContext context, CollectGuildHelpReq request, RequestAnswer<EmptyMessage> answer) =>
        ChangeHelp(context, answer, request.GuildId, request.CharacterId, guild => guild.Collect(request.CharacterId!, request.RequestId));

    private Task ChangeHelp(RequestContext context, RequestAnswer<EmptyMessage> answer, int id, string? characterId, Predicate<GuildData> change) =>
        Do(answer, store =>
        {
            Require(store, context, "id", characterId);
            var guild = HoldGuild(store, id, guild => guild.IsMember(characterId ?? ""));
            guild.RequestHelpDict = ReadHelp(store, id).ToDictionary(request => request.RequestId);
            if (!change(guild))
                throw new StoreRefusal();
            SaveHelp(store, id, [.. guild.RequestHelpDict.Values]);
        });

    private static GuildRequestHelpData[] ReadHelp(StoreSession store, int id) =>
        Json.FromJson<GuildRequestHelpData[]>(store.Find<string>("select helpRequests from guilds where id = @id", new { id })) ?? [];

    private static void SaveHelp(StoreSession store, int id, GuildRequestHelpData[] requests) =>
        store.Execute("update guilds set helpRequests = @help where id = @id", new { id, help = Json.ToDatabaseJson(requests) });
}
