/*
 * Searches guilds by the beginning of their name and keeps applications as pairs of applicant and
 * guild in guildApplications. The applicant's side makes an application; a member of the guild who
 * passes CanInvite turns it down or accepts it. The work on the store is handed to DoAside, and
 * StoreRefusal is thrown where a request can't be met. Accepting also puts the character into the
 * guild and clears its applications elsewhere.
 */
using Engine.Net;
using Engine.Storage;

namespace Torvane;

// Who looks for a guild, and who wants to join one. Whoever joins any has no applications left.
public partial class DatabaseNetworkManager
{
    /// <summary>
    /// The name is matched by a range: "ab" asks for names from AB up to AB with the highest code
    /// point behind it, so ABBEY is in and AC is not. A missing or empty name leaves guilds of any
    /// name in.
    /// </summary>
    protected Task FindGuilds(RequestContext context, FindGuildsReq request, RequestAnswer<GuildListResp> answer) =>
        DoAside(answer, store =>
        {
            var name = (request.GuildName ?? "").ToUpperInvariant();
            var found = store.Read<FoundGuild>(
                $"""
                select {GuildColumns}, skillLevels as skills, (select count(*) from characters where guildId = guilds.id) as memberCount
                from guilds where upperName >= @name and upperName < @end order by level desc, upperName limit @limit offset @skip
                """,
                new { name, end = $"{name}\U0010FFFF", limit = LimitOf(request.Limit), skip = Math.Max(request.Skip, 0) });
            return new GuildListResp { List = [.. found.Select(guild => Describe(guild, request.FieldOptions))] };
        });

    protected Task CreateGuildApplication(RequestContext context, GuildApplicationReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            // A map server that asks must hold the applicant, so it can't apply for a character
            // played elsewhere.
            Require(store, context, "id", request.CharacterId);
            if (store.Find<int>("select count(*) from guilds where id = @GuildId", request) == 0)
                throw new StoreRefusal();
            store.Execute("replace into guildApplications (applicantId, wantedGuildId) values (@CharacterId, @GuildId)", request);
        });

    protected Task DeleteGuildApplication(RequestContext context, string askerId, GuildApplicationReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "guildId", request.GuildId);
            HoldGuild(store, request.GuildId, guild => CanInvite(guild, askerId));
            // The count of deleted rows isn't looked at, so an application that is gone already is
            // no error.
            store.Execute("delete from guildApplications where applicantId = @CharacterId and wantedGuildId = @GuildId", request);
        });

    /// <summary>The applicant may be on any map, or on none.</summary>
    protected Task AcceptGuildApplication(RequestContext context, string askerId, GuildApplicationReq request, RequestAnswer<GuildResp> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "guildId", request.GuildId);
            var guild = HoldGuild(store, request.GuildId, guild => CanInvite(guild, askerId));
            // With room for 20, a guild of 20 is refused and one of 19 takes the applicant.
            if (guild.CountMember() >= guild.MaxMember())
                throw new StoreRefusal();
            store.Change("delete from guildApplications where applicantId = @CharacterId and wantedGuildId = @GuildId", request);
            // The condition guildId = 0 keeps a character that has joined another guild meanwhile
            // from being pulled out of it.
            store.Change(
                "update characters set guildId = @GuildId, guildRole = @role where id = @CharacterId and guildId = 0",
                new { request.GuildId, role = guild.LowestMemberRole, request.CharacterId });
            ForgetApplications(store, request.CharacterId);
            // Read anew, as the guild held above was loaded before the applicant joined.
            return new GuildResp { GuildData = ReadGuild(store, request.GuildId) };
        });

    /// <summary>
    /// The join drops applications whose character has no row.
    /// </summary>
    protected Task ReadGuildApplications(RequestContext context, ReadGuildReq request, RequestAnswer<SocialCharactersResp> answer) =>
        DoAside(answer, store => new SocialCharactersResp
        {
            List = store.Read<SocialCharacterData>(
                $"select {MemberColumns} from guildApplications join characters on id = applicantId where wantedGuildId = @GuildId order by upperName limit {MostFound}",
                request),
        });

    private static void ForgetApplications(StoreSession store, string? characterId) =>
        store.Execute("delete from guildApplications where applicantId = @characterId", new { characterId });

    private static GuildListEntry Describe(FoundGuild guild, GuildListFieldOptions fields)
    {
        // The column holds JSON, which FindGuilds reads as text under the name skills. A null in
        // it becomes an empty dictionary.
        guild.skillLevels = Json.FromJson<Dictionary<int, int>>(guild.skills) ?? [];
        // The values are filled in whatever fields were asked for; only bits outside All are cut
        // from FieldOptions.
        return new()
        {
            Id = guild.id,
            GuildName = guild.guildName,
            Level = guild.level,
            FieldOptions = fields & GuildListFieldOptions.All,
            GuildMessage = guild.guildMessage,
            GuildMessage2 = guild.guildMessage2,
            Score = guild.score,
            Options = guild.options,
            AutoAcceptRequests = guild.autoAcceptRequests,
            Rank = guild.rank,
            CurrentMembers = guild.memberCount,
            MaxMembers = guild.MaxMember(),
        };
    }

    // To read all members of a hundred guilds would hold up everybody.
    private sealed class FoundGuild : GuildData
    {
        /// <summary>
        /// Filled by the subselect of FindGuilds, whose alias must keep this name.
        /// </summary>
        public int memberCount;
        public string skills = "";
    }
}
