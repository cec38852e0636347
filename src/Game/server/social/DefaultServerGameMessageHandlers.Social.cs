/*
 * Tells one client about changes to its party or guild. The methods only pair a call on Server
 * with a message type: changes to the group itself share UpdateParty or UpdateGuild, changes to
 * its members share UpdatePartyMember or UpdateGuildMember. Nothing is stored or checked here, so
 * the caller changes the data and chooses the connections. Server is reached through Manager, so
 * none of this works before the component has been created.
 */
namespace Torvane;

public partial class DefaultServerGameMessageHandlers
{
    /// <summary>
    /// Sent as a creation, with settings and leader but without members. Those have to follow
    /// through SendAddPartyMember.
    /// </summary>
    public void SendSetPartyData(long connectionId, int id, bool shareExp, bool shareItem, string leaderId) =>
        Server.SendCreateParty(connectionId, GameNetworkingConsts.UpdateParty, id, shareExp, shareItem, leaderId);

    public void SendSetPartyLeader(long connectionId, int id, string leaderId) =>
        Server.SendChangePartyLeader(connectionId, GameNetworkingConsts.UpdateParty, id, leaderId);

    /// <summary>
    /// Both settings go together, so whoever changes one has to pass the present value of the
    /// other.
    /// </summary>
    public void SendSetPartySetting(long connectionId, int id, bool shareExp, bool shareItem) =>
        Server.SendPartySetting(connectionId, GameNetworkingConsts.UpdateParty, id, shareExp, shareItem);

    /// <summary>
    /// Ends the whole party for this client. To take out a single member, use
    /// SendRemovePartyMember.
    /// </summary>
    public void SendClearPartyData(long connectionId, int id) =>
        Server.SendPartyTerminate(connectionId, GameNetworkingConsts.UpdateParty, id);

    /// <summary>
    /// Guilds use the same Server method, so the message type alone tells a party member from a
    /// guild member. With the wrong constant the member would be reported for the wrong kind of
    /// group.
    /// </summary>
    public void SendAddPartyMember(long connectionId, int id, SocialCharacterData member) =>
        Server.SendAddSocialMember(connectionId, GameNetworkingConsts.UpdatePartyMember, id, member);

    /// <summary>
    /// Takes the member's full data, even if just one value has changed.
    /// </summary>
    public void SendUpdatePartyMember(long connectionId, int id, SocialCharacterData member) =>
        Server.SendUpdateSocialMember(connectionId, GameNetworkingConsts.UpdatePartyMember, id, member);

    /// <summary>
    /// The character's id is enough here, so it also works when the member's data is no longer at
    /// hand.
    /// </summary>
    public void SendRemovePartyMember(long connectionId, int id, string characterId) =>
        Server.SendRemoveSocialMember(connectionId, GameNetworkingConsts.UpdatePartyMember, id, characterId);

    /// <summary>
    /// Carries only the name and the leader. Message, options, roles, score, gold and level each
    /// have their own method and must be sent separately.
    /// </summary>
    public void SendSetGuildData(long connectionId, int id, string guildName, string leaderId) =>
        Server.SendCreateGuild(connectionId, GameNetworkingConsts.UpdateGuild, id, guildName, leaderId);

    public void SendSetGuildLeader(long connectionId, int id, string leaderId) =>
        Server.SendChangeGuildLeader(connectionId, GameNetworkingConsts.UpdateGuild, id, leaderId);

    public void SendSetGuildMessage(long connectionId, int id, string message) =>
        Server.SendSetGuildMessage(connectionId, GameNetworkingConsts.UpdateGuild, id, message);

    /// <summary>
    /// A second text beside the one of SendSetGuildMessage. Sending one leaves the other unsent.
    /// </summary>
    public void SendSetGuildMessage2(long connectionId, int id, string message) =>
        Server.SendSetGuildMessage2(connectionId, GameNetworkingConsts.UpdateGuild, id, message);

    /// <summary>
    /// The options are passed on as the string they are, without being read or checked.
    /// </summary>
    public void SendSetGuildOptions(long connectionId, int id, string options) =>
        Server.SendSetGuildOptions(connectionId, GameNetworkingConsts.UpdateGuild, id, options);

    /// <summary>
    /// Not contained in the options string, so a change of both needs both calls.
    /// </summary>
    public void SendSetGuildAutoAcceptRequests(long connectionId, int id, bool autoAcceptRequests) =>
        Server.SendSetGuildAutoAcceptRequests(connectionId, GameNetworkingConsts.UpdateGuild, id, autoAcceptRequests);

    public void SendSetGuildScore(long connectionId, int id, int score) =>
        Server.SendSetGuildScore(connectionId, GameNetworkingConsts.UpdateGuild, id, score);

    public void SendSetGuildRank(long connectionId, int id, int rank) =>
        Server.SendSetGuildRank(connectionId, GameNetworkingConsts.UpdateGuild, id, rank);

    /// <summary>
    /// Describes the role itself. Which member has it is sent by SendSetGuildMemberRole, with the
    /// same byte as the link between them.
    /// </summary>
    public void SendSetGuildRole(long connectionId, int id, byte guildRole, GuildRoleData guildRoleData) =>
        Server.SendSetGuildRole(connectionId, GameNetworkingConsts.UpdateGuild, id, guildRole, guildRoleData);

    public void SendSetGuildMemberRole(long connectionId, int id, string characterId, byte guildRole) =>
        Server.SendSetGuildMemberRole(connectionId, GameNetworkingConsts.UpdateGuild, id, characterId, guildRole);

    public void SendClearGuildData(long connectionId, int id) =>
        Server.SendGuildTerminate(connectionId, GameNetworkingConsts.UpdateGuild, id);

    /// <summary>
    /// Uses the member message type, not UpdateGuild, although the id is the guild's in both.
    /// </summary>
    public void SendAddGuildMember(long connectionId, int id, SocialCharacterData member) =>
        Server.SendAddSocialMember(connectionId, GameNetworkingConsts.UpdateGuildMember, id, member);

    public void SendUpdateGuildMember(long connectionId, int id, SocialCharacterData member) =>
        Server.SendUpdateSocialMember(connectionId, GameNetworkingConsts.UpdateGuildMember, id, member);

    public void SendRemoveGuildMember(long connectionId, int id, string characterId) =>
        Server.SendRemoveSocialMember(connectionId, GameNetworkingConsts.UpdateGuildMember, id, characterId);

    /// <summary>
    /// Expects the level reached, not the number of levels gained.
    /// </summary>
    public void SendSetGuildSkillLevel(long connectionId, int id, int dataId, int level) =>
        Server.SendSetGuildSkillLevel(connectionId, GameNetworkingConsts.UpdateGuild, id, dataId, level);

    /// <summary>
    /// Expects the guild's total after the change, as the method sets and doesn't add.
    /// </summary>
    public void SendSetGuildGold(long connectionId, int id, int gold) =>
        Server.SendSetGuildGold(connectionId, GameNetworkingConsts.UpdateGuild, id, gold);

    /// <summary>
    /// The three values go in one call, so that a client isn't told of a new level while it still
    /// has the old exp.
    /// </summary>
    public void SendSetGuildLevelExpSkillPoint(long connectionId, int id, int level, int exp, int skillPoint) =>
        Server.SendSetGuildLevelExpSkillPoint(connectionId, GameNetworkingConsts.UpdateGuild, id, level, exp, skillPoint);

    /// <summary>
    /// Goes to one connection in spite of its name, so the caller has to go through the members.
    /// </summary>
    public void SendRequestHelpToGuildMembers(long connectionId) =>
        Server.SendRequestHelpToGuildMembers(connectionId, GameNetworkingConsts.GuildMemberRequestHelp);

    public void SendUpdateUnfulfillHelpRequest(long connectionId, GuildRequestHelpDatas requests) =>
        Server.SendUpdateUnfulfillHelpRequest(connectionId, GameNetworkingConsts.UpdateUnfulfillHelpRequest, requests);

    /// <summary>
    /// Sent by BaseServerPartyMessageHandlers once the invitation is registered. The connection is
    /// the invitee's, while the data describes the inviter and the party.
    /// </summary>
    public void SendNotifyPartyInvitation(long connectionId, PartyInvitationData invitation) =>
        Server.Send(connectionId, GameNetworkingConsts.NotifyPartyInvitation, invitation);

    public void SendNotifyGuildInvitation(long connectionId, GuildInvitationData invitation) =>
        Server.Send(connectionId, GameNetworkingConsts.NotifyGuildInvitation, invitation);
}
