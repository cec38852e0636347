/*
 * Builds and sends the messages that tell the other side what has changed in a guild. Each kind of
 * change has a Make method, which fills an UpdateGuildMessage, and two Send methods, which pass
 * the result to SendSocial: one from a server to a given connection, one from a client, which
 * needs no connection id. All changes share one message class, so its type tells the receiver
 * which fields count; the rest are left as the class starts them. A new kind of change needs its
 * own UpdateType and only the fields that belong to it.
 */
using Engine.Net;

namespace Torvane;

public static partial class SocialMessageExtensions
{
    /// <summary>
    /// The only guild message here that carries the name, so a receiver has to take it from this
    /// one.
    /// </summary>
    public static UpdateGuildMessage MakeCreateGuild(int id, string guildName, string characterId) =>
        new() { type = UpdateGuildMessage.UpdateType.Create, id = id, guildName = guildName, characterId = characterId };

    /// <summary>
    /// Reaches one connection per call; to tell several members, the caller repeats it for each.
    /// The msgType is the caller's choice and is separate from the UpdateType inside the message.
    /// </summary>
    public static void SendCreateGuild(this NetworkServer server, long connectionId, ushort msgType, int id, string guildName, string characterId) =>
        server.SendSocial(connectionId, msgType, MakeCreateGuild(id, guildName, characterId));

    /// <summary>
    /// Same content as from the server, since both use the same Make method; a field added there
    /// reaches both ways of sending.
    /// </summary>
    public static void SendCreateGuild(this NetworkClient client, ushort msgType, int id, string guildName, string characterId) =>
        client.SendSocial(msgType, MakeCreateGuild(id, guildName, characterId));

    /// <summary>
    /// Here characterId is the new leader. The former one isn't named, so a receiver that needs him
    /// must look before applying the change.
    /// </summary>
    public static UpdateGuildMessage MakeChangeGuildLeader(int id, string characterId) =>
        new() { type = UpdateGuildMessage.UpdateType.ChangeLeader, id = id, characterId = characterId };

    public static void SendChangeGuildLeader(this NetworkServer server, long connectionId, ushort msgType, int id, string characterId) =>
        server.SendSocial(connectionId, msgType, MakeChangeGuildLeader(id, characterId));

    public static void SendChangeGuildLeader(this NetworkClient client, ushort msgType, int id, string characterId) =>
        client.SendSocial(msgType, MakeChangeGuildLeader(id, characterId));

    /// <summary>
    /// Shares the guildMessage field with MakeSetGuildMessage2; only the type tells which of the
    /// two texts is meant.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildMessage(int id, string message) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGuildMessage, id = id, guildMessage = message };

    /// <summary>
    /// Length and rights aren't checked on the way out; CanChangeGuildMessage is there for that and
    /// has to be asked before.
    /// </summary>
    public static void SendSetGuildMessage(this NetworkServer server, long connectionId, ushort msgType, int id, string message) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildMessage(id, message));

    public static void SendSetGuildMessage(this NetworkClient client, ushort msgType, int id, string message) =>
        client.SendSocial(msgType, MakeSetGuildMessage(id, message));

    /// <summary>
    /// Puts the text into guildMessage as well, there being no second field for it here. With the
    /// wrong type it would arrive as the first message.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildMessage2(int id, string message) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGuildMessage2, id = id, guildMessage = message };

    public static void SendSetGuildMessage2(this NetworkServer server, long connectionId, ushort msgType, int id, string message) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildMessage2(id, message));

    public static void SendSetGuildMessage2(this NetworkClient client, ushort msgType, int id, string message) =>
        client.SendSocial(msgType, MakeSetGuildMessage2(id, message));

    /// <summary>
    /// Describes a role itself: guildRole says which one, guildRoleData what it now is. Who holds
    /// it is the matter of MakeSetGuildMemberRole.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildRole(int id, byte guildRole, GuildRoleData guildRoleData) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGuildRole, id = id, guildRole = guildRole, guildRoleData = guildRoleData };

    public static void SendSetGuildRole(this NetworkServer server, long connectionId, ushort msgType, int id, byte guildRole, GuildRoleData guildRoleData) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildRole(id, guildRole, guildRoleData));

    public static void SendSetGuildRole(this NetworkClient client, ushort msgType, int id, byte guildRole, GuildRoleData guildRoleData) =>
        client.SendSocial(msgType, MakeSetGuildRole(id, guildRole, guildRoleData));

    /// <summary>
    /// Gives one member a role: the same guildRole field now says what characterId becomes, and no
    /// role data goes along.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildMemberRole(int id, string characterId, byte guildRole) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGuildMemberRole, id = id, characterId = characterId, guildRole = guildRole };

    public static void SendSetGuildMemberRole(this NetworkServer server, long connectionId, ushort msgType, int id, string characterId, byte guildRole) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildMemberRole(id, characterId, guildRole));

    public static void SendSetGuildMemberRole(this NetworkClient client, ushort msgType, int id, string characterId, byte guildRole) =>
        client.SendSocial(msgType, MakeSetGuildMemberRole(id, characterId, guildRole));

    /// <summary>
    /// Here level belongs to the skill named by dataId, while in MakeSetGuildLevelExpSkillPoint the
    /// same field is the guild's own level. A receiver has to look at the type before it reads
    /// level.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildSkillLevel(int id, int dataId, int level) =>
        new() { type = UpdateGuildMessage.UpdateType.SetSkillLevel, id = id, dataId = dataId, level = level };

    public static void SendSetGuildSkillLevel(this NetworkServer server, long connectionId, ushort msgType, int id, int dataId, int level) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildSkillLevel(id, dataId, level));

    public static void SendSetGuildSkillLevel(this NetworkClient client, ushort msgType, int id, int dataId, int level) =>
        client.SendSocial(msgType, MakeSetGuildSkillLevel(id, dataId, level));

    /// <summary>
    /// The three values travel in one message, so the receiver never has a new level with the old
    /// experience or points. Callers have to pass all of them, even if only one has changed.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildLevelExpSkillPoint(int id, int level, int exp, int skillPoint) =>
        new() { type = UpdateGuildMessage.UpdateType.LevelExpSkillPoint, id = id, level = level, exp = exp, skillPoint = skillPoint };

    /// <summary>
    /// Takes three ints in a row after the id, in the order level, exp, skillPoint; the compiler
    /// won't notice if two are swapped.
    /// </summary>
    public static void SendSetGuildLevelExpSkillPoint(
        this NetworkServer server, long connectionId, ushort msgType, int id, int level, int exp, int skillPoint) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildLevelExpSkillPoint(id, level, exp, skillPoint));

    public static void SendSetGuildLevelExpSkillPoint(this NetworkClient client, ushort msgType, int id, int level, int exp, int skillPoint) =>
        client.SendSocial(msgType, MakeSetGuildLevelExpSkillPoint(id, level, exp, skillPoint));

    /// <summary>
    /// The id is enough, as nothing of the guild is left to describe.
    /// </summary>
    public static UpdateGuildMessage MakeGuildTerminate(int id) =>
        new() { type = UpdateGuildMessage.UpdateType.Terminate, id = id };

    public static void SendGuildTerminate(this NetworkServer server, long connectionId, ushort msgType, int id) =>
        server.SendSocial(connectionId, msgType, MakeGuildTerminate(id));

    public static void SendGuildTerminate(this NetworkClient client, ushort msgType, int id) =>
        client.SendSocial(msgType, MakeGuildTerminate(id));

    /// <summary>
    /// Carries the amount under the type SetGold, not a difference: pass what the guild has now,
    /// not what was added.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildGold(int id, int gold) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGold, id = id, gold = gold };

    public static void SendSetGuildGold(this NetworkServer server, long connectionId, ushort msgType, int id, int gold) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildGold(id, gold));

    public static void SendSetGuildGold(this NetworkClient client, ushort msgType, int id, int gold) =>
        client.SendSocial(msgType, MakeSetGuildGold(id, gold));

    /// <summary>
    /// Like gold, this is the score as it now stands, so a guild going from 40 to 50 sends 50, not
    /// 10.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildScore(int id, int score) =>
        new() { type = UpdateGuildMessage.UpdateType.SetScore, id = id, score = score };

    public static void SendSetGuildScore(this NetworkServer server, long connectionId, ushort msgType, int id, int score) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildScore(id, score));

    public static void SendSetGuildScore(this NetworkClient client, ushort msgType, int id, int score) =>
        client.SendSocial(msgType, MakeSetGuildScore(id, score));

    /// <summary>
    /// The options are a single string and go out as they are given. Their length is checked
    /// beforehand by the CanChangeGuildOptions overload that takes them.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildOptions(int id, string options) =>
        new() { type = UpdateGuildMessage.UpdateType.SetOptions, id = id, options = options };

    public static void SendSetGuildOptions(this NetworkServer server, long connectionId, ushort msgType, int id, string options) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildOptions(id, options));

    public static void SendSetGuildOptions(this NetworkClient client, ushort msgType, int id, string options) =>
        client.SendSocial(msgType, MakeSetGuildOptions(id, options));

    /// <summary>
    /// The flag is sent both for on and for off. False is also what a bool starts with, so the type
    /// alone shows that it was really set.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildAutoAcceptRequests(int id, bool autoAcceptRequests) =>
        new() { type = UpdateGuildMessage.UpdateType.SetAutoAcceptRequests, id = id, autoAcceptRequests = autoAcceptRequests };

    public static void SendSetGuildAutoAcceptRequests(this NetworkServer server, long connectionId, ushort msgType, int id, bool autoAcceptRequests) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildAutoAcceptRequests(id, autoAcceptRequests));

    public static void SendSetGuildAutoAcceptRequests(this NetworkClient client, ushort msgType, int id, bool autoAcceptRequests) =>
        client.SendSocial(msgType, MakeSetGuildAutoAcceptRequests(id, autoAcceptRequests));

    /// <summary>
    /// The rank is handed in ready-made; nothing here works it out from the score or sends one
    /// along with the other.
    /// </summary>
    public static UpdateGuildMessage MakeSetGuildRank(int id, int rank) =>
        new() { type = UpdateGuildMessage.UpdateType.SetRank, id = id, rank = rank };

    public static void SendSetGuildRank(this NetworkServer server, long connectionId, ushort msgType, int id, int rank) =>
        server.SendSocial(connectionId, msgType, MakeSetGuildRank(id, rank));

    public static void SendSetGuildRank(this NetworkClient client, ushort msgType, int id, int rank) =>
        client.SendSocial(msgType, MakeSetGuildRank(id, rank));
}
