using Engine.Net;

namespace Torvane;

/// <summary>
/// Changes of parties, guilds and their members as records. What a group is, is told by the type of the message that
/// carries them; all go over a channel of their own.
/// </summary>
public static partial class SocialMessageExtensions
{
    public const byte SOCIAL_MSG_DATA_CHANNEL = 5;

    public static void SendSocial<T>(this NetworkServer server, long connectionId, ushort msgType, T message) where T : INetRecord, new() =>
        server.Send(connectionId, msgType, writer => writer.WriteRecord(message), Delivery.ReliableOrdered, SOCIAL_MSG_DATA_CHANNEL);

    public static UpdateSocialMemberMessage MakeAddSocialMember(int id, SocialCharacterData character) =>
        new() { type = UpdateSocialMemberMessage.UpdateType.Add, socialId = id, character = character };

    public static UpdateSocialMemberMessage MakeUpdateSocialMember(int id, SocialCharacterData member) =>
        new() { type = UpdateSocialMemberMessage.UpdateType.Update, socialId = id, character = member };

    public static UpdateSocialMemberMessage MakeRemoveSocialMember(int id, string characterId) =>
        new() { type = UpdateSocialMemberMessage.UpdateType.Remove, socialId = id, character = new SocialCharacterData { id = characterId } };

    public static UpdateSocialMemberMessage MakeClearSocialMember(int id) =>
        new() { type = UpdateSocialMemberMessage.UpdateType.Clear, socialId = id };

    public static UpdatePartyMessage MakeCreateParty(int id, bool shareExp, bool shareItem, string characterId) =>
        new() { type = UpdatePartyMessage.UpdateType.Create, id = id, shareExp = shareExp, shareItem = shareItem, characterId = characterId };

    public static UpdatePartyMessage MakeChangePartyLeader(int id, string characterId) =>
        new() { type = UpdatePartyMessage.UpdateType.ChangeLeader, id = id, characterId = characterId };

    public static UpdatePartyMessage MakePartySetting(int id, bool shareExp, bool shareItem) =>
        new() { type = UpdatePartyMessage.UpdateType.Setting, id = id, shareExp = shareExp, shareItem = shareItem };

    public static UpdatePartyMessage MakePartyTerminate(int id) =>
        new() { type = UpdatePartyMessage.UpdateType.Terminate, id = id };

    public static UpdateGuildMessage MakeCreateGuild(int id, string guildName, string characterId) =>
        new() { type = UpdateGuildMessage.UpdateType.Create, id = id, guildName = guildName, characterId = characterId };

    public static UpdateGuildMessage MakeChangeGuildLeader(int id, string characterId) =>
        new() { type = UpdateGuildMessage.UpdateType.ChangeLeader, id = id, characterId = characterId };

    public static UpdateGuildMessage MakeSetGuildMessage(int id, string message) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGuildMessage, id = id, guildMessage = message };

    public static UpdateGuildMessage MakeSetGuildMessage2(int id, string message) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGuildMessage2, id = id, guildMessage = message };

    public static UpdateGuildMessage MakeSetGuildRole(int id, byte guildRole, GuildRoleData guildRoleData) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGuildRole, id = id, guildRole = guildRole, guildRoleData = guildRoleData };

    public static UpdateGuildMessage MakeSetGuildMemberRole(int id, string characterId, byte guildRole) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGuildMemberRole, id = id, characterId = characterId, guildRole = guildRole };

    public static UpdateGuildMessage MakeSetGuildSkillLevel(int id, int dataId, int level) =>
        new() { type = UpdateGuildMessage.UpdateType.SetSkillLevel, id = id, dataId = dataId, level = level };

    public static UpdateGuildMessage MakeSetGuildLevelExpSkillPoint(int id, int level, int exp, int skillPoint) =>
        new() { type = UpdateGuildMessage.UpdateType.LevelExpSkillPoint, id = id, level = level, exp = exp, skillPoint = skillPoint };

    public static UpdateGuildMessage MakeGuildTerminate(int id) =>
        new() { type = UpdateGuildMessage.UpdateType.Terminate, id = id };

    public static UpdateGuildMessage MakeSetGuildGold(int id, int gold) =>
        new() { type = UpdateGuildMessage.UpdateType.SetGold, id = id, gold = gold };

    public static UpdateGuildMessage MakeSetGuildScore(int id, int score) =>
        new() { type = UpdateGuildMessage.UpdateType.SetScore, id = id, score = score };

    public static UpdateGuildMessage MakeSetGuildOptions(int id, string options) =>
        new() { type = UpdateGuildMessage.UpdateType.SetOptions, id = id, options = options };

    public static UpdateGuildMessage MakeSetGuildAutoAcceptRequests(int id, bool autoAcceptRequests) =>
        new() { type = UpdateGuildMessage.UpdateType.SetAutoAcceptRequests, id = id, autoAcceptRequests = autoAcceptRequests };

    public static UpdateGuildMessage MakeSetGuildRank(int id, int rank) =>
        new() { type = UpdateGuildMessage.UpdateType.SetRank, id = id, rank = rank };

    public static UpdateSocialMembersMessage MakeSocialMembers(List<SocialCharacterData> members) => new() { members = members };
}
