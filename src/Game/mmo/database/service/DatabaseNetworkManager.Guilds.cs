/*
 * Creates, reads, changes and ends guilds in the database. Most changes of the record take one
 * path through ChangeGuild: HoldGuild locks the row, reads the guild afresh and checks the asker's
 * right, then the change is made on the GuildData in memory and SaveGuild writes it back.
 * Membership isn't part of the guild's row but lies in guildId and guildRole of each character, so
 * joining and leaving write there. Gold is changed only by its own statement. Most handlers use
 * DoAside, while creating a guild and moving its gold use Do, so that they stand or fall with
 * their frame.
 */
using System.Globalization;
using Engine.Net;
using Engine.Storage;

namespace Torvane;

// The rules are those of GuildData, as on a host. Which player asks for a change is told beside the record.
public partial class DatabaseNetworkManager
{
    /// <summary>
    /// Mapped by name onto GuildData, hence the alias for guildRank. Roles and skillLevels are
    /// missing because they are stored as JSON, which ReadGuild fetches and parses separately.
    /// </summary>
    private const string GuildColumns =
        "id, guildName, leaderId, level, exp, skillPoint, guildMessage, guildMessage2, gold, score, options, autoAcceptRequests, guildRank as rank";

    // What no player asks for.
    private static readonly Predicate<GuildData> byServer = _ => true;

    /// <summary>
    /// The guild's row comes first, then the leader's own row is pointed at it with role 0, the
    /// leader's role. ReadGuild runs last, so that the answer already has the leader among the
    /// members.
    /// </summary>
    protected Task CreateGuild(RequestContext context, CreateGuildReq request, RequestAnswer<GuildResp> answer) =>
        Do(answer, store =>
        {
            Require(store, context, "id", request.LeaderCharacterId);
            var id = store.Next("guilds");
            store.Insert(
                """
                insert into guilds (id, guildName, upperName, leaderId, guildMessage, guildMessage2, options, roles, skillLevels, helpRequests)
                values (@id, @GuildName, @upperName, @LeaderCharacterId, '', '', '', @roles, '', '')
                """,
                new
                {
                    id,
                    request.GuildName,
                    upperName = (request.GuildName ?? "").ToUpperInvariant(),
                    request.LeaderCharacterId,
                    roles = Json.ToJson(GuildMemberRoles)
                });
            // Matches only a character that is in no guild yet, so nobody is pulled out of one by
            // founding another.
            store.Change("update characters set guildId = @id, guildRole = 0 where id = @LeaderCharacterId and guildId = 0",
                new { id, request.LeaderCharacterId });
            ForgetApplications(store, request.LeaderCharacterId);
            return new GuildResp { GuildData = ReadGuild(store, id) };
        });

    protected Task ReadGuild(RequestContext context, ReadGuildReq request, RequestAnswer<GuildResp> answer) =>
        DoAside(answer, store => new GuildResp { GuildData = ReadGuild(store, request.GuildId) });

    /// <summary>
    /// Compares the upper-case form that CreateGuild stored, so "Wolves" and "WOLVES" count as the
    /// same name.
    /// </summary>
    protected Task FindGuildName(RequestContext context, FindGuildNameReq request, RequestAnswer<FindGuildNameResp> answer) =>
        DoAside(answer, store => new FindGuildNameResp
        {
            FoundAmount = store.Find<long>("select count(*) from guilds where upperName = @name", new { name = (request.GuildName ?? "").ToUpperInvariant() }),
        });

    /// <summary>Its gold comes to its leader by letter. Refused while something is in its chest, or somebody has that open.</summary>
    protected Task DeleteGuild(RequestContext context, string askerId, DeleteGuildReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "guildId", request.GuildId);
            // A guild that is already gone counts as done, not as refused. This has to come before
            // HoldGuild, which takes the row for granted.
            if (store.Find<int?>("select id from guilds where id = @GuildId", request) is null)
                return;
            var guild = HoldGuild(store, request.GuildId, LedBy(askerId));
            if (!IsChestEmpty(store, guild.id))
                throw new StoreRefusal();
            // The row still holds the gold and names the leader, so the letter goes out before the
            // delete. Afterwards members and applications are released, as they refer to the guild
            // by its id.
            GiveGoldToLeader(store, guild);
            store.Execute("delete from guilds where id = @GuildId", request);
            store.Execute("update characters set guildId = 0, guildRole = 0 where guildId = @GuildId", request);
            store.Execute("delete from guildApplications where wantedGuildId = @GuildId", request);
        });

    protected Task UpdateGuildLeader(RequestContext context, string askerId, UpdateGuildLeaderReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, LedBy(askerId), guild =>
        {
            // Checked before SetLeader, so that the guild can't be handed to somebody outside it.
            // SaveGuild then writes the new leaderId and the member roles that differ from their
            // rows.
            if (!guild.IsMember(request.LeaderCharacterId ?? ""))
                throw new StoreRefusal();
            guild.SetLeader(request.LeaderCharacterId!);
        });

    protected Task UpdateGuildMessage(RequestContext context, string askerId, UpdateGuildMessageReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, LedBy(askerId), guild => guild.guildMessage = request.GuildMessage ?? "");

    protected Task UpdateGuildMessage2(RequestContext context, string askerId, UpdateGuildMessageReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, LedBy(askerId), guild => guild.guildMessage2 = request.GuildMessage ?? "");

    protected Task UpdateGuildOptions(RequestContext context, string askerId, UpdateGuildOptionsReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, LedBy(askerId), guild => guild.options = request.Options ?? "");

    protected Task UpdateGuildAutoAcceptRequests(
        RequestContext context, string askerId, UpdateGuildAutoAcceptRequestsReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, LedBy(askerId), guild => guild.autoAcceptRequests = request.AutoAcceptRequests);

    protected Task UpdateGuildScore(RequestContext context, UpdateGuildScoreReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, byServer, guild => guild.score = request.Score);

    protected Task UpdateGuildRank(RequestContext context, UpdateGuildRankReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, byServer, guild => guild.rank = request.Rank);

    protected Task UpdateGuildRole(RequestContext context, string askerId, UpdateGuildRoleReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, LedBy(askerId), guild => guild.SetRole(request.GuildRole, request.GuildRoleData));

    protected Task UpdateGuildMemberRole(RequestContext context, string askerId, UpdateGuildMemberRoleReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, LedBy(askerId), guild =>
        {
            var member = request.MemberCharacterId ?? "";
            // The leader's role changes only through UpdateGuildLeader; otherwise leaderId and the
            // roles could disagree.
            if (!guild.IsMember(member) || guild.IsLeader(member))
                throw new StoreRefusal();
            guild.SetMemberRole(member, request.GuildRole);
        });

    /// <summary>
    /// Level, exp and skillPoint are all written by SaveGuild, so a level gained here is kept
    /// together with the experience that led to it.
    /// </summary>
    protected Task IncreaseGuildExp(RequestContext context, IncreaseGuildExpReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, byServer, guild => guild.IncreaseGuildExp(GuildExpTree, request.Exp));

    protected Task AddGuildSkill(RequestContext context, string askerId, AddGuildSkillReq request, RequestAnswer<GuildResp> answer) =>
        ChangeGuild(context, answer, request.GuildId, LedBy(askerId), guild =>
        {
            // Both conditions are tested on the guild as just read under the lock. Two requests
            // for the last skill point therefore can't both pass: the second one finds it spent.
            if (guild.skillPoint < 1 || guild.IsSkillReachedMaxLevel(request.SkillId))
                throw new StoreRefusal();
            guild.AddSkillLevel(request.SkillId);
        });

    /// <summary>Whoever has invited the character asks; for a guild that takes in everybody, the character itself.</summary>
    protected Task UpdateCharacterGuild(RequestContext context, string askerId, UpdateCharacterGuildReq request, RequestAnswer<GuildResp> answer)
    {
        var (id, member) = (request.GuildId, request.SocialCharacterData);
        return DoAside(answer, store =>
        {
            Require(store, context, "id", member.id);
            // && binds before ||: either the guild accepts by itself and the character asks on its
            // own behalf, or the asker is a member with the right to invite.
            var guild = HoldGuild(store, id, guild => guild.autoAcceptRequests && askerId == member.id || CanInvite(guild, askerId));
            // Somebody who is a member already takes no new place and passes even when the guild
            // is full. With 20 of 20 places taken, only a newcomer is refused. The count holds
            // because other joins wait in HoldGuild.
            if (!guild.IsMember(member.id) && guild.CountMember() >= guild.MaxMember())
                throw new StoreRefusal();
            guild.AddMember(member, request.GuildRole);
            // Read back from the guild instead of taken from the request, so that the row and the
            // answer carry the role the guild really gave.
            var role = guild.GetMemberRole(member.id);
            // Guild 0 is a newcomer, the same id is a member who is added again. A character that
            // has joined another guild in the meantime doesn't match.
            store.Change(
                "update characters set guildId = @id, guildRole = @role where characters.id = @character and guildId in (0, @id)", new { id, role, character = member.id });
            ForgetApplications(store, member.id);
            // The member came from the request and may still show its former guild and role. The
            // answer must show the new ones. SaveGuild isn't needed, as only the character's row
            // has changed.
            guild.UpdateMember(member with { guildId = id, guildRole = role }, role);
            return new GuildResp { GuildData = guild };
        });
    }

    /// <summary>Its leader stays: he hands it over first, or ends it.</summary>
    protected Task ClearCharacterGuild(RequestContext context, string askerId, ClearCharacterGuildReq request, RequestAnswer<EmptyMessage> answer) =>
        DoAside(answer, store =>
        {
            Require(store, context, "guildId", request.GuildId);
            var member = request.CharacterId ?? "";
            // Called for the lock and the check alone; the guild it returns isn't used. The leader
            // is excluded first, so neither leaving nor a kick can take him out. Others may go by
            // themselves, or be removed by a member who passes CanKick.
            HoldGuild(store, request.GuildId, guild =>
                !guild.IsLeader(member) && guild.IsMember(askerId) && (askerId == member || CanKick(guild, askerId, member)));
            store.Execute("update characters set guildId = 0, guildRole = 0 where id = @CharacterId and guildId = @GuildId", request);
        });

    protected Task GetGuildGold(RequestContext context, GetGuildGoldReq request, RequestAnswer<GuildGoldResp> answer) =>
        DoAside(answer, store => new GuildGoldResp { GuildGold = store.Find<int>("select gold from guilds where id = @GuildId", request) });

    /// <summary>Every member may bring some, also if a full bank takes nothing of it.</summary>
    protected Task ChangeGuildGold(RequestContext context, string askerId, ChangeGuildGoldReq request, RequestAnswer<GuildGoldResp> answer) =>
        Do(answer, store =>
        {
            Require(store, context, "guildId", request.GuildId);
            // Bringing gold asks only for membership, taking it also for the right to use the
            // storage. So +30 is open to each member, while -30 needs CanUseStorage.
            HoldGuild(store, request.GuildId, guild => guild.IsMember(askerId) && (request.ChangeAmount >= 0 || guild.CanUseStorage(askerId)));
            // Adds to the stored value under a range test, so the bank can't go below 0 or beyond
            // the largest int: -150 from 100 matches no row.
            store.Change("update guilds set gold = gold + @ChangeAmount where id = @GuildId and gold + @ChangeAmount between 0 and 2147483647", request);
            return new GuildGoldResp { GuildGold = store.Find<int>("select gold from guilds where id = @GuildId", request) };
        });

    /// <summary>
    /// The change is made on the guild as it stands in the database, not on the asking map's copy.
    /// If isAllowed fails or change throws, SaveGuild isn't reached. The answer carries the whole
    /// guild, so the map can replace its own.
    /// </summary>
    private Task ChangeGuild(RequestContext context, RequestAnswer<GuildResp> answer, int id, Predicate<GuildData> isAllowed, Action<GuildData> change) =>
        DoAside(answer, store =>
        {
            Require(store, context, "guildId", id);
            var guild = HoldGuild(store, id, isAllowed);
            change(guild);
            SaveGuild(store, guild);
            return new GuildResp { GuildData = guild };
        });

    private static void GiveGoldToLeader(StoreSession store, GuildData guild)
    {
        // The letter is addressed to the user who owns the leading character, not to the
        // character. No letter is written when there is no gold or no such character.
        if (guild.gold > 0 && store.Find<string>("select userId from characters where id = @leaderId", new { guild.leaderId }) is { } leader)
            Deliver(store, new Mail { SenderName = guild.guildName, Title = guild.guildName, Gold = guild.gold }, leader);
    }

    // What is in it would be out of reach. Whoever has it open may put something in.
    private static bool IsChestEmpty(StoreSession store, int guildId)
    {
        const string Chest = "from storages where storageType = @type and storageOwnerId = @owner";
        // The owner column holds text, so the id is written the same way under any culture: guild
        // 12 is "12".
        var values = new { type = (int)StorageType.Guild, owner = guildId.ToString(CultureInfo.InvariantCulture) };
        // A chest with a reserver counts as not empty even when all its slots are, because items
        // could still arrive after this check.
        return string.IsNullOrEmpty(store.Find<string>($"select reserverId {Chest}", values))
            && !StoreForms.UnpackItems(store.Find<byte[]>($"select items {Chest}", values)).Exists(item => item.NotEmptySlot());
    }

    // For a change. Who wants to change it at the same moment waits here, and who has no right to is refused, whatever his map believes.
    private static GuildData HoldGuild(StoreSession store, int id, Predicate<GuildData> isAllowed)
    {
        // Changes no value, but takes the lock on the row before it is read. Were the guild read
        // first, two changes could start from the same state, and the later SaveGuild would wipe
        // out the earlier one.
        store.Change("update guilds set leaderId = leaderId where id = @id", new { id });
        var guild = ReadGuild(store, id)!;
        return isAllowed(guild) ? guild : throw new StoreRefusal();
    }

    // Roles give rights to whoever has left, too.
    private static bool CanInvite(GuildData guild, string askerId) => guild.IsMember(askerId) && guild.CanInvite(askerId);

    /// <summary>
    /// A larger role number means a lower standing. Someone with role 1 may remove roles 1, 2 and
    /// below, but not role 0.
    /// </summary>
    private static bool CanKick(GuildData guild, string askerId, string memberId) =>
        guild.CanKick(askerId) && guild.GetMemberRole(memberId) >= guild.GetMemberRole(askerId);

    /// <summary>
    /// Puts the guild together from its row, its JSON columns and the characters that point to it.
    /// Null means there is no such guild. To change what it returns, go through HoldGuild, because
    /// this takes no lock for writing.
    /// </summary>
    private static GuildData? ReadGuild(StoreSession store, int id)
    {
        if (store.Find<GuildData>($"select {GuildColumns} from guilds where id = @id", new { id }) is not { } guild)
            return null;
        var (roles, skills) = store.Find<(string, string)>("select roles, skillLevels from guilds where id = @id", new { id });
        guild.roles = Json.FromJson<List<GuildRoleData>>(roles) ?? [];
        guild.skillLevels = Json.FromJson<Dictionary<int, int>>(skills) ?? [];
        // The characters' rows decide who is a member; the guild's row keeps no list.
        foreach (var member in store.Read<SocialCharacterData>($"select {MemberColumns} from characters where guildId = @id", new { id }))
            guild.AddMember(member, member.guildRole);
        return guild;
    }

    // Gold has a statement of its own.
    private static void SaveGuild(StoreSession store, GuildData guild)
    {
        // Writes each listed column, changed or not, which is sound only for a guild that came
        // from HoldGuild. Name and gold are left out, so changing them on the object has no effect
        // in the database.
        store.Execute(
            """
            update guilds set leaderId = @leaderId, level = @level, exp = @exp, skillPoint = @skillPoint, guildMessage = @guildMessage,
                guildMessage2 = @guildMessage2, score = @score, options = @options, autoAcceptRequests = @autoAcceptRequests, guildRank = @rank,
                roles = @roles, skillLevels = @skillLevels
            where id = @id
            """,
            new
            {
                guild.id,
                guild.leaderId,
                guild.level,
                guild.exp,
                guild.skillPoint,
                guild.guildMessage,
                guild.guildMessage2,
                guild.score,
                guild.options,
                guild.autoAcceptRequests,
                guild.rank,
                roles = Json.ToJson(guild.roles),
                skillLevels = Json.ToJson(guild.skillLevels),
            });
        // member.guildRole is what the row held when it was read, GetMemberRole what the guild
        // says now. Only members for whom they differ cost a statement: after a change from role 2
        // to 1, that one row is written.
        foreach (var member in guild.GetMembers())
        {
            var role = guild.GetMemberRole(member.id);
            if (member.guildRole != role)
                store.Execute("update characters set guildRole = @role where id = @id", new { member.id, role });
        }
    }
}
