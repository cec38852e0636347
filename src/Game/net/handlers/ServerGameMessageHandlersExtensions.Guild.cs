/*
 * Sends guild data to one connection or to all whom ToMembers reaches. The overloads that take a
 * GuildData pick the needed fields and pass them to the methods of IServerGameMessageHandlers; the
 * ToMembers variants run the same sending for one connection after another. Nothing here changes
 * the guild, so callers must change it first and send afterwards. SendSetFullGuildData joins the
 * single messages into the full picture for one member.
 */
namespace Torvane;

public static partial class ServerGameMessageHandlersExtensions
{
    public static void SendSetGuildData(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        // No guild means no message, and no error either; the other overloads for one connection
        // do the same.
        if (guild is not null)
            handlers.SendSetGuildData(connectionId, guild.id, guild.guildName, guild.leaderId);
    }

    /// <summary>
    /// The guild! in the lambda relies on ToMembers not calling it when guild is null.
    /// </summary>
    public static void SendSetGuildLeaderToMembers(this IServerGameMessageHandlers handlers, GuildData? guild) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildLeader(connectionId, guild!.id, guild.leaderId));

    public static void SendSetGuildMessage(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        if (guild is not null)
            handlers.SendSetGuildMessage(connectionId, guild.id, guild.guildMessage);
    }

    /// <summary>
    /// Three arguments are too many and two are right for the overload above, which reads the text
    /// at the moment of sending.
    /// </summary>
    public static void SendSetGuildMessageToMembers(this IServerGameMessageHandlers handlers, GuildData? guild) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildMessage(connectionId, guild));

    public static void SendSetGuildMessage2(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        if (guild is not null)
            handlers.SendSetGuildMessage2(connectionId, guild.id, guild.guildMessage2);
    }

    public static void SendSetGuildMessage2ToMembers(this IServerGameMessageHandlers handlers, GuildData? guild) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildMessage2(connectionId, guild));

    public static void SendSetGuildOptions(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        if (guild is not null)
            handlers.SendSetGuildOptions(connectionId, guild.id, guild.options);
    }

    public static void SendSetGuildOptionsToMembers(this IServerGameMessageHandlers handlers, GuildData? guild) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildOptions(connectionId, guild));

    public static void SendSetGuildAutoAcceptRequests(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        if (guild is not null)
            handlers.SendSetGuildAutoAcceptRequests(connectionId, guild.id, guild.autoAcceptRequests);
    }

    public static void SendSetGuildAutoAcceptRequestsToMembers(this IServerGameMessageHandlers handlers, GuildData? guild) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildAutoAcceptRequests(connectionId, guild));

    public static void SendSetGuildScore(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        if (guild is not null)
            handlers.SendSetGuildScore(connectionId, guild.id, guild.score);
    }

    public static void SendSetGuildScoreToMembers(this IServerGameMessageHandlers handlers, GuildData? guild) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildScore(connectionId, guild));

    public static void SendSetGuildRank(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        if (guild is not null)
            handlers.SendSetGuildRank(connectionId, guild.id, guild.rank);
    }

    public static void SendSetGuildRankToMembers(this IServerGameMessageHandlers handlers, GuildData? guild) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildRank(connectionId, guild));

    public static void SendSetGuildGold(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        if (guild is not null)
            handlers.SendSetGuildGold(connectionId, guild.id, guild.gold);
    }

    public static void SendSetGuildGoldToMembers(this IServerGameMessageHandlers handlers, GuildData? guild) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildGold(connectionId, guild));

    public static void SendSetGuildLevelExpSkillPoint(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        // Level, exp and skill points go in one message, so the client gets values that belong
        // together.
        if (guild is not null)
            handlers.SendSetGuildLevelExpSkillPoint(connectionId, guild.id, guild.level, guild.exp, guild.skillPoint);
    }

    public static void SendSetGuildLevelExpSkillPointToMembers(this IServerGameMessageHandlers handlers, GuildData? guild) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildLevelExpSkillPoint(connectionId, guild));

    public static void SendSetGuildRolesToOne(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        // Without a guild the list is empty and the loop never runs, which is why guild! is sound
        // inside it.
        var roles = guild?.GetRoles() ?? [];
        // The place in the list is the role's number: three roles go out as 0, 1 and 2. Changing
        // the order of the list therefore changes what the numbers held by members mean. The
        // number travels as a byte, so it can't go past 255.
        for (var i = 0; i < roles.Count; i++)
            handlers.SendSetGuildRole(connectionId, guild!.id, (byte)i, roles[i]);
    }

    /// <summary>
    /// Sends the role as given and doesn't look it up, so guildRoleData has to match what the guild
    /// holds.
    /// </summary>
    public static void SendSetGuildRoleToMembers(this IServerGameMessageHandlers handlers, GuildData? guild, byte guildRole, GuildRoleData guildRoleData) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildRole(connectionId, guild!.id, guildRole, guildRoleData));

    public static void SendAddGuildMembersToOne(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        // An absent guild gives an empty list, so nothing is sent.
        foreach (var member in guild?.GetMembers() ?? [])
            handlers.SendAddGuildMember(connectionId, guild!.id, member);
    }

    public static void SendUpdateGuildMembersToOne(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        foreach (var member in guild?.GetMembers() ?? [])
            handlers.SendUpdateGuildMember(connectionId, guild!.id, member);
    }

    /// <summary>
    /// Also hands ToMembers the id of the member concerned, as removing and asking for help do; the
    /// other broadcasts pass none.
    /// </summary>
    public static void SendAddGuildMemberToMembers(this IServerGameMessageHandlers handlers, GuildData? guild, SocialCharacterData newMember) =>
        ToMembers(guild, connectionId => handlers.SendAddGuildMember(connectionId, guild!.id, newMember), newMember.id);

    public static void SendRemoveGuildMemberToMembers(this IServerGameMessageHandlers handlers, GuildData? guild, string characterId) =>
        ToMembers(guild, connectionId => handlers.SendRemoveGuildMember(connectionId, guild!.id, characterId), characterId);

    public static void SendSetGuildMemberRolesToOne(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        foreach (var id in guild?.GetMemberIds() ?? [])
        {
            // Members for whom no role is found are left out, and the rest still go out.
            if (guild!.TryGetMemberRole(id, out var role))
                handlers.SendSetGuildMemberRole(connectionId, guild.id, id, role);
        }
    }

    /// <summary>
    /// Sends guildRole as given, without asking the guild for the member's role, so the two have to
    /// agree.
    /// </summary>
    public static void SendSetGuildMemberRoleToMembers(this IServerGameMessageHandlers handlers, GuildData? guild, string characterId, byte guildRole) =>
        ToMembers(guild, connectionId => handlers.SendSetGuildMemberRole(connectionId, guild!.id, characterId, guildRole));

    public static void SendSetGuildSkillLevelsToOne(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        foreach (var (dataId, level) in guild?.GetSkillLevels() ?? [])
            handlers.SendSetGuildSkillLevel(connectionId, guild!.id, dataId, level);
    }

    public static void SendSetGuildSkillLevelToMembers(this IServerGameMessageHandlers handlers, GuildData? guild, int dataId)
    {
        // Read once before the sending, so all members get the same level. Raise the skill first,
        // or the old level goes out. The 0 only stands in for a missing guild.
        var level = guild?.GetSkillLevel(dataId) ?? 0;
        ToMembers(guild, connectionId => handlers.SendSetGuildSkillLevel(connectionId, guild!.id, dataId, level));
    }

    /// <summary>Everything that a member must know.</summary>
    public static void SendSetFullGuildData(this IServerGameMessageHandlers handlers, long connectionId, GuildData? guild)
    {
        // With a null guild none of these calls sends anything. New guild data that a member has
        // to know from the start needs a line here too.
        handlers.SendSetGuildData(connectionId, guild);
        handlers.SendSetGuildMessage(connectionId, guild);
        handlers.SendSetGuildMessage2(connectionId, guild);
        handlers.SendSetGuildRank(connectionId, guild);
        handlers.SendSetGuildScore(connectionId, guild);
        handlers.SendSetGuildOptions(connectionId, guild);
        // Roles go before the members' roles, which refer to them only by number.
        handlers.SendSetGuildRolesToOne(connectionId, guild);
        handlers.SendAddGuildMembersToOne(connectionId, guild);
        // Comes after the members, as these messages name a member only by id.
        handlers.SendSetGuildMemberRolesToOne(connectionId, guild);
        handlers.SendSetGuildSkillLevelsToOne(connectionId, guild);
        handlers.SendSetGuildGold(connectionId, guild);
        handlers.SendSetGuildLevelExpSkillPoint(connectionId, guild);
        handlers.SendSetGuildAutoAcceptRequests(connectionId, guild);
    }

    /// <summary>
    /// The method is passed as it is, since it needs nothing but the connection. Of the request
    /// only the CharacterId is used, and the members aren't told who asks or for what.
    /// </summary>
    public static void SendHelpToGuildMembers(this IServerGameMessageHandlers handlers, GuildData? guild, GuildRequestHelpData request) =>
        ToMembers(guild, handlers.SendRequestHelpToGuildMembers, request.CharacterId);

    public static void SendUpdateUnfulfillHelpRequest(this IServerGameMessageHandlers handlers, GuildRequestHelpDatas? requests)
    {
        // The first entry decides who gets the message: with entries of characters A and B, the
        // whole list goes to A alone. The entries should therefore belong to one character.
        // Nothing is sent if the list is null or empty, if there are no user handlers, or if that
        // character has no connection here.
        if (requests?.datas is { Length: > 0 } datas && GameInstance.ServerUserHandlers?.TryGetConnectionId(datas[0].CharacterId, out var connectionId) == true)
            handlers.SendUpdateUnfulfillHelpRequest(connectionId, requests);
    }
}
