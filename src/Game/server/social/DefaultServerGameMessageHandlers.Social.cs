using Engine.Net;

namespace Torvane;

public partial class DefaultServerGameMessageHandlers
{
    public void SendSetPartyData(long connectionId, int id, bool shareExp, bool shareItem, string leaderId) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateParty, SocialMessageExtensions.MakeCreateParty(id, shareExp, shareItem, leaderId));

    public void SendSetPartyLeader(long connectionId, int id, string leaderId) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateParty, SocialMessageExtensions.MakeChangePartyLeader(id, leaderId));

    public void SendSetPartySetting(long connectionId, int id, bool shareExp, bool shareItem) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateParty, SocialMessageExtensions.MakePartySetting(id, shareExp, shareItem));

    public void SendClearPartyData(long connectionId, int id) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateParty, SocialMessageExtensions.MakePartyTerminate(id));

    public void SendAddPartyMember(long connectionId, int id, SocialCharacterData member) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdatePartyMember, SocialMessageExtensions.MakeAddSocialMember(id, member));

    public void SendUpdatePartyMember(long connectionId, int id, SocialCharacterData member) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdatePartyMember, SocialMessageExtensions.MakeUpdateSocialMember(id, member));

    public void SendRemovePartyMember(long connectionId, int id, string characterId) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdatePartyMember, SocialMessageExtensions.MakeRemoveSocialMember(id, characterId));

    public void SendSetGuildData(long connectionId, int id, string guildName, string leaderId) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeCreateGuild(id, guildName, leaderId));

    public void SendSetGuildLeader(long connectionId, int id, string leaderId) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeChangeGuildLeader(id, leaderId));

    public void SendSetGuildMessage(long connectionId, int id, string message) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildMessage(id, message));

    public void SendSetGuildMessage2(long connectionId, int id, string message) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildMessage2(id, message));

    public void SendSetGuildOptions(long connectionId, int id, string options) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildOptions(id, options));

    public void SendSetGuildAutoAcceptRequests(long connectionId, int id, bool autoAcceptRequests) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildAutoAcceptRequests(id, autoAcceptRequests));

    public void SendSetGuildScore(long connectionId, int id, int score) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildScore(id, score));

    public void SendSetGuildRank(long connectionId, int id, int rank) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildRank(id, rank));

    public void SendSetGuildRole(long connectionId, int id, byte guildRole, GuildRoleData guildRoleData) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildRole(id, guildRole, guildRoleData));

    public void SendSetGuildMemberRole(long connectionId, int id, string characterId, byte guildRole) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildMemberRole(id, characterId, guildRole));

    public void SendClearGuildData(long connectionId, int id) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeGuildTerminate(id));

    public void SendAddGuildMember(long connectionId, int id, SocialCharacterData member) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuildMember, SocialMessageExtensions.MakeAddSocialMember(id, member));

    public void SendUpdateGuildMember(long connectionId, int id, SocialCharacterData member) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuildMember, SocialMessageExtensions.MakeUpdateSocialMember(id, member));

    public void SendRemoveGuildMember(long connectionId, int id, string characterId) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuildMember, SocialMessageExtensions.MakeRemoveSocialMember(id, characterId));

    public void SendSetGuildSkillLevel(long connectionId, int id, int dataId, int level) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildSkillLevel(id, dataId, level));

    public void SendSetGuildGold(long connectionId, int id, int gold) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildGold(id, gold));

    public void SendSetGuildLevelExpSkillPoint(long connectionId, int id, int level, int exp, int skillPoint) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateGuild, SocialMessageExtensions.MakeSetGuildLevelExpSkillPoint(id, level, exp, skillPoint));

    public void SendRequestHelpToGuildMembers(long connectionId) =>
        Server.Send(connectionId, GameNetworkingConsts.GuildMemberRequestHelp, static _ => { }, Delivery.ReliableOrdered, SocialMessageExtensions.SOCIAL_MSG_DATA_CHANNEL);

    public void SendUpdateUnfulfillHelpRequest(long connectionId, GuildRequestHelpDatas requests) =>
        Server.SendSocial(connectionId, GameNetworkingConsts.UpdateUnfulfillHelpRequest, requests);

    public void SendNotifyPartyInvitation(long connectionId, PartyInvitationData invitation) =>
        Server.Send(connectionId, GameNetworkingConsts.NotifyPartyInvitation, invitation);

    public void SendNotifyGuildInvitation(long connectionId, GuildInvitationData invitation) =>
        Server.Send(connectionId, GameNetworkingConsts.NotifyGuildInvitation, invitation);
}
