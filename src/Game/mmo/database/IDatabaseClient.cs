/*
 * Gives the servers one set of database operations, most taking a request object, and hands back a
 * task with a DatabaseApiResult. Each operation has a body that throws the exception built by
 * Missing, so an implementation writes just the operations it supports and still compiles.
 * RestDatabaseClient is one such implementation: its public methods with the same signatures take
 * the place of the throwing bodies. The interface keeps no state and sets no order of calls.
 * Results with a type argument carry data back; those without one have no response to read.
 */
using System.Runtime.CompilerServices;

namespace Torvane;

/// <summary>
/// What a server of the cluster asks of its database. An implementation leaves out what it has no place for; asking for
/// that is an error of the program, not of the database.
/// </summary>
public partial interface IDatabaseClient
{
    // Users
    Task<DatabaseApiResult<GetDailyTaskListResp>> GetDailyTaskListAsync(GetDailyTaskListReq request) => throw Missing();
    /// <summary>
    /// The throw happens in the call itself and not in the returned task, because these bodies
    /// aren't async. A caller that stores the task to await it later meets the exception before it
    /// has a task, so a try around the await alone doesn't catch it.
    /// </summary>
    Task<DatabaseApiResult<GetDailyTaskClaimResp>> GetDailyTaskClaimAsync(GetDailyTaskClaimReq request) => throw Missing();
    Task<DatabaseApiResult<ValidateUserLoginResp>> ValidateUserLoginAsync(ValidateUserLoginReq request) => throw Missing();
    Task<DatabaseApiResult<ValidateAccessTokenResp>> ValidateAccessTokenAsync(ValidateAccessTokenReq request) => throw Missing();
    Task<DatabaseApiResult<GetUserLevelResp>> GetUserLevelAsync(GetUserLevelReq request) => throw Missing();
    /// <summary>
    /// Takes the general CommonCharacterReq instead of a request type of its own, as
    /// GetBuildHomeDataAsync does, so a field added to that type reaches both operations.
    /// </summary>
    Task<DatabaseApiResult<GetUserDailyResp>> GetUserDailyAsync(CommonCharacterReq request) => throw Missing();
    Task<DatabaseApiResult<CommonResp>> SetUserDailyAsync(SetUserDailyReq request) => throw Missing();
    Task<DatabaseApiResult<VipExpResp>> GetVipExpAsync(GetVipExpReq request) => throw Missing();
    /// <summary>
    /// Reading and changing share VipExpResp. Gold, cash and guild gold follow the same pattern, so
    /// a new field in such a response concerns both operations of the pair.
    /// </summary>
    Task<DatabaseApiResult<VipExpResp>> ChangeVipExpAsync(ChangeVipExpReq request) => throw Missing();
    Task<DatabaseApiResult<GoldResp>> GetGoldAsync(GetGoldReq request) => throw Missing();
    Task<DatabaseApiResult<GoldResp>> ChangeGoldAsync(ChangeGoldReq request) => throw Missing();
    Task<DatabaseApiResult<CashResp>> GetCashAsync(GetCashReq request) => throw Missing();
    Task<DatabaseApiResult<CashResp>> ChangeCashAsync(ChangeCashReq request) => throw Missing();
    Task<DatabaseApiResult> UpdateAccessTokenAsync(UpdateAccessTokenReq request) => throw Missing();
    Task<DatabaseApiResult> CreateUserLoginAsync(CreateUserLoginReq request) => throw Missing();
    Task<DatabaseApiResult<FindUsernameResp>> FindUsernameAsync(FindUsernameReq request) => throw Missing();

    // Characters
    Task<DatabaseApiResult<CharacterResp>> CreateCharacterAsync(CreateCharacterReq request) => throw Missing();
    Task<DatabaseApiResult<CharacterResp>> ReadCharacterAsync(ReadCharacterReq request) => throw Missing();
    Task<DatabaseApiResult<CharactersResp>> ReadCharactersAsync(ReadCharactersReq request) => throw Missing();
    Task<DatabaseApiResult<CharacterResp>> UpdateCharacterAsync(UpdateCharacterReq request) => throw Missing();
    Task<DatabaseApiResult> DeleteCharacterAsync(DeleteCharacterReq request) => throw Missing();
    Task<DatabaseApiResult<FindCharacterNameResp>> FindCharacterNameAsync(FindCharacterNameReq request) => throw Missing();
    /// <summary>
    /// Shares its request type with FindCharacterNameAsync but answers with SocialCharactersResp.
    /// The compiler can't tell a mistaken call by its argument; it is the type of the result that
    /// differs.
    /// </summary>
    Task<DatabaseApiResult<SocialCharactersResp>> FindCharactersAsync(FindCharacterNameReq request) => throw Missing();

    // Friends
    Task<DatabaseApiResult> CreateFriendAsync(CreateFriendReq request) => throw Missing();
    Task<DatabaseApiResult> DeleteFriendAsync(DeleteFriendReq request) => throw Missing();
    Task<DatabaseApiResult<SocialCharactersResp>> ReadFriendsAsync(ReadFriendsReq request) => throw Missing();

    // Buildings
    Task<DatabaseApiResult<BuildingResp>> CreateBuildingAsync(CreateBuildingReq request) => throw Missing();
    Task<DatabaseApiResult<BuildingResp>> UpdateBuildingAsync(UpdateBuildingReq request) => throw Missing();
    Task<DatabaseApiResult> DeleteBuildingAsync(DeleteBuildingReq request) => throw Missing();
    Task<DatabaseApiResult<BuildingsResp>> ReadBuildingsAsync(ReadBuildingsReq request) => throw Missing();

    // Parties
    Task<DatabaseApiResult<PartyResp>> CreatePartyAsync(CreatePartyReq request) => throw Missing();
    Task<DatabaseApiResult<PartyResp>> UpdatePartyAsync(UpdatePartyReq request) => throw Missing();
    Task<DatabaseApiResult<PartyResp>> UpdatePartyLeaderAsync(UpdatePartyLeaderReq request) => throw Missing();
    Task<DatabaseApiResult> DeletePartyAsync(DeletePartyReq request) => throw Missing();
    Task<DatabaseApiResult<PartyResp>> UpdateCharacterPartyAsync(UpdateCharacterPartyReq request) => throw Missing();
    /// <summary>
    /// Setting a character's party answers with the party, while clearing it answers without data,
    /// so a caller who needs the party as it is afterwards reads it with ReadPartyAsync.
    /// </summary>
    Task<DatabaseApiResult> ClearCharacterPartyAsync(ClearCharacterPartyReq request) => throw Missing();
    Task<DatabaseApiResult<PartyResp>> ReadPartyAsync(ReadPartyReq request) => throw Missing();

    // Guilds
    Task<DatabaseApiResult<GuildResp>> CreateGuildAsync(CreateGuildReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> UpdateGuildLeaderAsync(UpdateGuildLeaderReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> UpdateGuildMessageAsync(UpdateGuildMessageReq request) => throw Missing();
    /// <summary>
    /// Same request and response types as UpdateGuildMessageAsync. The method that is called is all
    /// that says which of the two messages is meant, so swapping them compiles without a warning.
    /// </summary>
    Task<DatabaseApiResult<GuildResp>> UpdateGuildMessage2Async(UpdateGuildMessageReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> UpdateGuildOptionsAsync(UpdateGuildOptionsReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> UpdateGuildAutoAcceptRequestsAsync(UpdateGuildAutoAcceptRequestsReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> UpdateGuildRoleAsync(UpdateGuildRoleReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> UpdateGuildMemberRoleAsync(UpdateGuildMemberRoleReq request) => throw Missing();
    Task<DatabaseApiResult> DeleteGuildAsync(DeleteGuildReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> UpdateCharacterGuildAsync(UpdateCharacterGuildReq request) => throw Missing();
    Task<DatabaseApiResult> ClearCharacterGuildAsync(ClearCharacterGuildReq request) => throw Missing();
    Task<DatabaseApiResult<FindGuildNameResp>> FindGuildNameAsync(FindGuildNameReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> ReadGuildAsync(ReadGuildReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> IncreaseGuildExpAsync(IncreaseGuildExpReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> AddGuildSkillAsync(AddGuildSkillReq request) => throw Missing();
    Task<DatabaseApiResult<GuildGoldResp>> GetGuildGoldAsync(GetGuildGoldReq request) => throw Missing();
    Task<DatabaseApiResult<GuildGoldResp>> ChangeGuildGoldAsync(ChangeGuildGoldReq request) => throw Missing();

    // Finding guilds and joining them
    Task<DatabaseApiResult<GuildListResp>> FindGuildsAsync(FindGuildsReq request) => throw Missing();
    /// <summary>
    /// Creating, deleting and accepting an application take the same GuildApplicationReq, so one
    /// request can be passed on to whichever is wanted; of the three, accepting alone answers with
    /// a guild.
    /// </summary>
    Task<DatabaseApiResult> CreateGuildApplicationAsync(GuildApplicationReq request) => throw Missing();
    Task<DatabaseApiResult> DeleteGuildApplicationAsync(GuildApplicationReq request) => throw Missing();
    Task<DatabaseApiResult<GuildResp>> AcceptGuildApplicationAsync(GuildApplicationReq request) => throw Missing();
    /// <summary>
    /// Takes ReadGuildReq, the request that also serves ReadGuildAsync and ReadGuildHelpAsync, and
    /// answers with characters in the form that ReadFriendsAsync uses.
    /// </summary>
    Task<DatabaseApiResult<SocialCharactersResp>> ReadGuildApplicationsAsync(ReadGuildReq request) => throw Missing();

    // Storages
    Task<DatabaseApiResult<ReadStorageItemsResp>> ReadStorageItemsAsync(ReadStorageItemsReq request) => throw Missing();
    Task<DatabaseApiResult> UpdateStorageItemsAsync(UpdateStorageItemsReq request) => throw Missing();
    /// <summary>
    /// The one operation without a request: the caller can't narrow it to an owner or a storage.
    /// </summary>
    Task<DatabaseApiResult> DeleteAllReservedStorageAsync() => throw Missing();

    // Mail
    Task<DatabaseApiResult<MailListResp>> MailListAsync(MailListReq request) => throw Missing();
    Task<DatabaseApiResult<UpdateReadMailStateResp>> UpdateReadMailStateAsync(UpdateReadMailStateReq request) => throw Missing();
    Task<DatabaseApiResult<UpdateClaimMailItemsStateResp>> UpdateClaimMailItemsStateAsync(UpdateClaimMailItemsStateReq request) => throw Missing();
    Task<DatabaseApiResult<UpdateDeleteMailStateResp>> UpdateDeleteMailStateAsync(UpdateDeleteMailStateReq request) => throw Missing();
    Task<DatabaseApiResult<SendMailResp>> SendMailAsync(SendMailReq request) => throw Missing();
    Task<DatabaseApiResult<GetMailResp>> GetMailAsync(GetMailReq request) => throw Missing();

    // Names, bans and the rest
    Task<DatabaseApiResult<GetIdByCharacterNameResp>> GetIdByCharacterNameAsync(GetIdByCharacterNameReq request) => throw Missing();
    Task<DatabaseApiResult<GetUserIdByCharacterNameResp>> GetUserIdByCharacterNameAsync(GetUserIdByCharacterNameReq request) => throw Missing();
    Task<DatabaseApiResult<GetMailNotificationResp>> GetMailNotificationAsync(GetMailNotificationReq request) => throw Missing();
    Task<DatabaseApiResult<GetUserUnbanTimeResp>> GetUserUnbanTimeAsync(GetUserUnbanTimeReq request) => throw Missing();
    Task<DatabaseApiResult> SetUserUnbanTimeByCharacterNameAsync(SetUserUnbanTimeByCharacterNameReq request) => throw Missing();
    Task<DatabaseApiResult> SetCharacterUnmuteTimeByNameAsync(SetCharacterUnmuteTimeByNameReq request) => throw Missing();
    Task<DatabaseApiResult<GetSummonBuffsResp>> GetSummonBuffsAsync(GetSummonBuffsReq request) => throw Missing();
    Task<DatabaseApiResult<ValidateEmailVerificationResp>> ValidateEmailVerificationAsync(ValidateEmailVerificationReq request) => throw Missing();
    Task<DatabaseApiResult<FindEmailResp>> FindEmailAsync(FindEmailReq request) => throw Missing();
    Task<DatabaseApiResult<GetFriendRequestNotificationResp>> GetFriendRequestNotificationAsync(GetFriendRequestNotificationReq request) => throw Missing();
    /// <summary>
    /// Lacks the Async ending though it returns a task like the others. Implementations must match
    /// this name exactly, or calls through the interface end in Missing.
    /// </summary>
    Task<DatabaseApiResult> UpdateUserCount(UpdateUserCountReq request) => throw Missing();

    // Home and help among guild members
    Task<DatabaseApiResult<UpdateBuildHomeResp>> UpdateBuildHomeAsync(UpdateBuildHomeReq request) => throw Missing();
    /// <summary>
    /// Answers in the same form as UpdateBuildHomeAsync, so a caller can handle both replies with
    /// the same code.
    /// </summary>
    Task<DatabaseApiResult<UpdateBuildHomeResp>> GetBuildHomeDataAsync(CommonCharacterReq request) => throw Missing();
    Task<DatabaseApiResult<GuildHelpResp>> ReadGuildHelpAsync(ReadGuildReq request) => throw Missing();
    Task<DatabaseApiResult<GuildHelpResp>> UpdateGuildHelpAsync(UpdateGuildHelpReq request) => throw Missing();

    /// <summary>
    /// CallerMemberName makes the compiler fill in the name of the method that calls this, so the
    /// operations pass no argument: GetUserDailyAsync without an implementation throws with "this
    /// database has no GetUserDailyAsync". An argument given by hand would override that name. The
    /// exception is returned and not thrown here, because the throw expression in each body is what
    /// lets it stand without a value to return.
    /// </summary>
    private static NotImplementedException Missing([CallerMemberName] string operation = "") =>
        new($"this database has no {operation}");
}
