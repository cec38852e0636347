/*
 * Pushes messages from the server to a client: texts, rewards, storage contents, and changes to
 * parties and guilds. No method returns anything, so a caller doesn't learn here whether a message
 * arrived. To reach a whole guild, a caller goes through the ToMembers helpers in
 * ServerGameMessageHandlersExtensions, which call these methods with one connection after another.
 */
namespace Torvane;

/// <summary>Tells clients what nobody asked for. Everything goes to the one connection that is named first.</summary>
public partial interface IServerGameMessageHandlers
{
    void SendGameMessage(long connectionId, UITextKeys message);

    /// <summary>
    /// The args have to suit the chosen format in number and order.
    /// </summary>
    void SendFormattedGameMessage(long connectionId, UIFormatKeys format, string[] args);

    void NotifyRewardExp(long connectionId, RewardGivenType givenType, int exp);

    void NotifyRewardGold(long connectionId, RewardGivenType givenType, int gold);

    /// <summary>
    /// The dataId says which item, the amount how many; currencies are told in the same way.
    /// </summary>
    void NotifyRewardItem(long connectionId, RewardGivenType givenType, int dataId, int amount);

    void NotifyRewardCurrency(long connectionId, RewardGivenType givenType, int dataId, int amount);

    void NotifyStorageItems(long connectionId, List<CharacterItem> storageItems);

    void NotifyStorageOpened(long connectionId, StorageType storageType, string storageOwnerId, uint objectId, int weightLimit, int slotLimit);

    void NotifyStorageClosed(long connectionId);

    // Party
    void SendSetPartyData(long connectionId, int id, bool shareExp, bool shareItem, string leaderId);

    void SendSetPartyLeader(long connectionId, int id, string leaderId);

    void SendSetPartySetting(long connectionId, int id, bool shareExp, bool shareItem);

    void SendClearPartyData(long connectionId, int id);

    /// <summary>
    /// Takes the member's whole data, while removing needs only the character id.
    /// </summary>
    void SendAddPartyMember(long connectionId, int id, SocialCharacterData member);

    void SendUpdatePartyMember(long connectionId, int id, SocialCharacterData member);

    void SendRemovePartyMember(long connectionId, int id, string characterId);

    void SendNotifyPartyInvitation(long connectionId, PartyInvitationData invitation);

    // Guild
    void SendSetGuildData(long connectionId, int id, string guildName, string leaderId);

    void SendSetGuildLeader(long connectionId, int id, string leaderId);

    void SendSetGuildMessage(long connectionId, int id, string message);

    /// <summary>
    /// A second guild text, stored and sent apart from the first.
    /// </summary>
    void SendSetGuildMessage2(long connectionId, int id, string message);

    void SendSetGuildOptions(long connectionId, int id, string options);

    /// <summary>
    /// Despite the name it reaches one connection and carries nothing else; SendHelpToGuildMembers
    /// calls it for the members.
    /// </summary>
    void SendRequestHelpToGuildMembers(long connectionId);

    void SendUpdateUnfulfillHelpRequest(long connectionId, GuildRequestHelpDatas requests);

    void SendSetGuildAutoAcceptRequests(long connectionId, int id, bool autoAcceptRequests);

    void SendSetGuildScore(long connectionId, int id, int score);

    void SendSetGuildRank(long connectionId, int id, int rank);

    /// <summary>
    /// Describes a role. The guildRole is its place in the guild's role list, as
    /// SendSetGuildRolesToOne numbers them.
    /// </summary>
    void SendSetGuildRole(long connectionId, int id, byte guildRole, GuildRoleData guildRoleData);

    /// <summary>
    /// Gives a member a role by its number only, so the role itself has to be sent with
    /// SendSetGuildRole.
    /// </summary>
    void SendSetGuildMemberRole(long connectionId, int id, string characterId, byte guildRole);

    void SendClearGuildData(long connectionId, int id);

    void SendAddGuildMember(long connectionId, int id, SocialCharacterData member);

    void SendUpdateGuildMember(long connectionId, int id, SocialCharacterData member);

    void SendRemoveGuildMember(long connectionId, int id, string characterId);

    void SendSetGuildSkillLevel(long connectionId, int id, int dataId, int level);

    void SendSetGuildGold(long connectionId, int id, int gold);

    void SendSetGuildLevelExpSkillPoint(long connectionId, int id, int level, int exp, int skillPoint);

    void SendNotifyGuildInvitation(long connectionId, GuildInvitationData invitation);
}
