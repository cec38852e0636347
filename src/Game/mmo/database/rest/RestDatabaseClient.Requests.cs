/*
 * Carries out operations of IDatabaseClient by asking a service over REST. Each method but
 * DeleteCharacterAsync hands SendRequest three things, the request, a path from DatabaseApiPath
 * and its own name, and returns the task it gets without looking at the result. Operations that
 * bring data back name the response type as the type argument; the others use SendRequest without
 * one. These methods keep no state between calls, so what must happen in order is up to the
 * caller, who awaits one call before making the next. DeleteCharacterAsync ends at once with a
 * default result and sends nothing.
 */
namespace Torvane;

// A home's rooms, the daily counters and the help among guild members have no place there; asking for them is an error.
public partial class RestDatabaseClient
{
    /// <summary>
    /// Being public with the interface's exact name and types, this replaces the throwing body in
    /// IDatabaseClient. If the two drift apart, the class still compiles and a call through the
    /// interface throws, so change both together.
    /// </summary>
    public Task<DatabaseApiResult<GetDailyTaskListResp>> GetDailyTaskListAsync(GetDailyTaskListReq request) =>
        SendRequest<GetDailyTaskListResp>(request, DatabaseApiPath.RequestDailyTaskList, nameof(GetDailyTaskListAsync));

    /// <summary>
    /// The nameof ties the third argument to the method, so a rename carries over or fails to
    /// compile; a plain string would quietly go stale.
    /// </summary>
    public Task<DatabaseApiResult<GetDailyTaskClaimResp>> GetDailyTaskClaimAsync(GetDailyTaskClaimReq request) =>
        SendRequest<GetDailyTaskClaimResp>(request, DatabaseApiPath.RequestDailyTaskClaim, nameof(GetDailyTaskClaimAsync));

    /// <summary>
    /// The path and the type argument are chosen separately, and the compiler doesn't match them. A
    /// new operation copied from a neighbour must change the path, the response type and the
    /// nameof.
    /// </summary>
    public Task<DatabaseApiResult<ValidateUserLoginResp>> ValidateUserLoginAsync(ValidateUserLoginReq request) =>
        SendRequest<ValidateUserLoginResp>(request, DatabaseApiPath.ValidateUserLogin, nameof(ValidateUserLoginAsync));

    /// <summary>
    /// The verdict is in the response, so a caller has to look into the result; a finished task
    /// alone says nothing about the token.
    /// </summary>
    public Task<DatabaseApiResult<ValidateAccessTokenResp>> ValidateAccessTokenAsync(ValidateAccessTokenReq request) =>
        SendRequest<ValidateAccessTokenResp>(request, DatabaseApiPath.ValidateAccessToken, nameof(ValidateAccessTokenAsync));

    public Task<DatabaseApiResult<GetUserLevelResp>> GetUserLevelAsync(GetUserLevelReq request) =>
        SendRequest<GetUserLevelResp>(request, DatabaseApiPath.GetUserLevel, nameof(GetUserLevelAsync));

    public Task<DatabaseApiResult<VipExpResp>> GetVipExpAsync(GetVipExpReq request) =>
        SendRequest<VipExpResp>(request, DatabaseApiPath.GetVipExp, nameof(GetVipExpAsync));

    public Task<DatabaseApiResult<VipExpResp>> ChangeVipExpAsync(ChangeVipExpReq request) =>
        SendRequest<VipExpResp>(request, DatabaseApiPath.ChangeVipExp, nameof(ChangeVipExpAsync));

    public Task<DatabaseApiResult<GoldResp>> GetGoldAsync(GetGoldReq request) =>
        SendRequest<GoldResp>(request, DatabaseApiPath.GetGold, nameof(GetGoldAsync));

    /// <summary>
    /// Nothing here marks a repeated request as such, so a caller who tries again after a failure
    /// must first know whether the earlier change went through.
    /// </summary>
    public Task<DatabaseApiResult<GoldResp>> ChangeGoldAsync(ChangeGoldReq request) =>
        SendRequest<GoldResp>(request, DatabaseApiPath.ChangeGold, nameof(ChangeGoldAsync));

    public Task<DatabaseApiResult<CashResp>> GetCashAsync(GetCashReq request) =>
        SendRequest<CashResp>(request, DatabaseApiPath.GetCash, nameof(GetCashAsync));

    public Task<DatabaseApiResult<CashResp>> ChangeCashAsync(ChangeCashReq request) =>
        SendRequest<CashResp>(request, DatabaseApiPath.ChangeCash, nameof(ChangeCashAsync));

    public Task<DatabaseApiResult> UpdateAccessTokenAsync(UpdateAccessTokenReq request) =>
        SendRequest(request, DatabaseApiPath.UpdateAccessToken, nameof(UpdateAccessTokenAsync));

    /// <summary>
    /// Answers without data, so whatever the caller needs to know of the new login must already be
    /// in its request.
    /// </summary>
    public Task<DatabaseApiResult> CreateUserLoginAsync(CreateUserLoginReq request) =>
        SendRequest(request, DatabaseApiPath.CreateUserLogin, nameof(CreateUserLoginAsync));

    /// <summary>
    /// Asks about a name and doesn't reserve it; that takes CreateUserLoginAsync, and another
    /// caller may come in between the two.
    /// </summary>
    public Task<DatabaseApiResult<FindUsernameResp>> FindUsernameAsync(FindUsernameReq request) =>
        SendRequest<FindUsernameResp>(request, DatabaseApiPath.FindUsername, nameof(FindUsernameAsync));

    public Task<DatabaseApiResult<CharacterResp>> CreateCharacterAsync(CreateCharacterReq request) =>
        SendRequest<CharacterResp>(request, DatabaseApiPath.CreateCharacter, nameof(CreateCharacterAsync));

    public Task<DatabaseApiResult<CharacterResp>> ReadCharacterAsync(ReadCharacterReq request) =>
        SendRequest<CharacterResp>(request, DatabaseApiPath.ReadCharacter, nameof(ReadCharacterAsync));

    public Task<DatabaseApiResult<CharactersResp>> ReadCharactersAsync(ReadCharactersReq request) =>
        SendRequest<CharactersResp>(request, DatabaseApiPath.ReadCharacters, nameof(ReadCharactersAsync));

    /// <summary>
    /// Create, read and update of one character all answer with CharacterResp, whereas
    /// ReadCharactersAsync uses CharactersResp. The singular and plural names differ by one letter,
    /// in the path constants too.
    /// </summary>
    public Task<DatabaseApiResult<CharacterResp>> UpdateCharacterAsync(UpdateCharacterReq request) =>
        SendRequest<CharacterResp>(request, DatabaseApiPath.UpdateCharacter, nameof(UpdateCharacterAsync));

    public Task<DatabaseApiResult<FindCharacterNameResp>> FindCharacterNameAsync(FindCharacterNameReq request) =>
        SendRequest<FindCharacterNameResp>(request, DatabaseApiPath.FindCharacterName, nameof(FindCharacterNameAsync));

    /// <summary>
    /// The path is what sets this apart from FindCharacterNameAsync on the way out, since both send
    /// a FindCharacterNameReq.
    /// </summary>
    public Task<DatabaseApiResult<SocialCharactersResp>> FindCharactersAsync(FindCharacterNameReq request) =>
        SendRequest<SocialCharactersResp>(request, DatabaseApiPath.FindCharacters, nameof(FindCharactersAsync));

    public Task<DatabaseApiResult> CreateFriendAsync(CreateFriendReq request) =>
        SendRequest(request, DatabaseApiPath.CreateFriend, nameof(CreateFriendAsync));

    /// <summary>
    /// Neither making nor ending a friendship returns the list, so a caller that shows it asks
    /// ReadFriendsAsync afterwards.
    /// </summary>
    public Task<DatabaseApiResult> DeleteFriendAsync(DeleteFriendReq request) =>
        SendRequest(request, DatabaseApiPath.DeleteFriend, nameof(DeleteFriendAsync));

    public Task<DatabaseApiResult<SocialCharactersResp>> ReadFriendsAsync(ReadFriendsReq request) =>
        SendRequest<SocialCharactersResp>(request, DatabaseApiPath.ReadFriends, nameof(ReadFriendsAsync));

    public Task<DatabaseApiResult<BuildingResp>> CreateBuildingAsync(CreateBuildingReq request) =>
        SendRequest<BuildingResp>(request, DatabaseApiPath.CreateBuilding, nameof(CreateBuildingAsync));

    public Task<DatabaseApiResult<BuildingResp>> UpdateBuildingAsync(UpdateBuildingReq request) =>
        SendRequest<BuildingResp>(request, DatabaseApiPath.UpdateBuilding, nameof(UpdateBuildingAsync));

    /// <summary>
    /// Create and update return a building, but after a deletion there is none to return, so the
    /// plain form of SendRequest is used.
    /// </summary>
    public Task<DatabaseApiResult> DeleteBuildingAsync(DeleteBuildingReq request) =>
        SendRequest(request, DatabaseApiPath.DeleteBuilding, nameof(DeleteBuildingAsync));

    public Task<DatabaseApiResult<BuildingsResp>> ReadBuildingsAsync(ReadBuildingsReq request) =>
        SendRequest<BuildingsResp>(request, DatabaseApiPath.ReadBuildings, nameof(ReadBuildingsAsync));

    public Task<DatabaseApiResult<PartyResp>> CreatePartyAsync(CreatePartyReq request) =>
        SendRequest<PartyResp>(request, DatabaseApiPath.CreateParty, nameof(CreatePartyAsync));

    public Task<DatabaseApiResult<PartyResp>> UpdatePartyAsync(UpdatePartyReq request) =>
        SendRequest<PartyResp>(request, DatabaseApiPath.UpdateParty, nameof(UpdatePartyAsync));

    /// <summary>
    /// A path of its own keeps a change of leader apart from UpdatePartyAsync, though both give a
    /// PartyResp back.
    /// </summary>
    public Task<DatabaseApiResult<PartyResp>> UpdatePartyLeaderAsync(UpdatePartyLeaderReq request) =>
        SendRequest<PartyResp>(request, DatabaseApiPath.UpdatePartyLeader, nameof(UpdatePartyLeaderAsync));

    public Task<DatabaseApiResult> DeletePartyAsync(DeletePartyReq request) =>
        SendRequest(request, DatabaseApiPath.DeleteParty, nameof(DeletePartyAsync));

    public Task<DatabaseApiResult<PartyResp>> UpdateCharacterPartyAsync(UpdateCharacterPartyReq request) =>
        SendRequest<PartyResp>(request, DatabaseApiPath.UpdateCharacterParty, nameof(UpdateCharacterPartyAsync));

    public Task<DatabaseApiResult> ClearCharacterPartyAsync(ClearCharacterPartyReq request) =>
        SendRequest(request, DatabaseApiPath.ClearCharacterParty, nameof(ClearCharacterPartyAsync));

    public Task<DatabaseApiResult<PartyResp>> ReadPartyAsync(ReadPartyReq request) =>
        SendRequest<PartyResp>(request, DatabaseApiPath.ReadParty, nameof(ReadPartyAsync));

    public Task<DatabaseApiResult<GuildResp>> CreateGuildAsync(CreateGuildReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.CreateGuild, nameof(CreateGuildAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildLeaderAsync(UpdateGuildLeaderReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.UpdateGuildLeader, nameof(UpdateGuildLeaderAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildMessageAsync(UpdateGuildMessageReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.UpdateGuildMessage, nameof(UpdateGuildMessageAsync));

    /// <summary>
    /// The path with the 2 must go with the method with the 2. Request and response types are the
    /// same as for UpdateGuildMessageAsync, so a mix-up would send the text to the other message's
    /// path and the compiler would show no error.
    /// </summary>
    public Task<DatabaseApiResult<GuildResp>> UpdateGuildMessage2Async(UpdateGuildMessageReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.UpdateGuildMessage2, nameof(UpdateGuildMessage2Async));

    /// <summary>
    /// Leader, messages, options and roles each go out as a request of their own. A caller that
    /// changes several must allow for some to succeed and others to fail; nothing here takes back
    /// an earlier one.
    /// </summary>
    public Task<DatabaseApiResult<GuildResp>> UpdateGuildOptionsAsync(UpdateGuildOptionsReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.UpdateGuildOptions, nameof(UpdateGuildOptionsAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildAutoAcceptRequestsAsync(UpdateGuildAutoAcceptRequestsReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.UpdateGuildAutoAcceptRequests, nameof(UpdateGuildAutoAcceptRequestsAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildRoleAsync(UpdateGuildRoleReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.UpdateGuildRole, nameof(UpdateGuildRoleAsync));

    /// <summary>
    /// This and UpdateGuildRoleAsync have request types of their own, so a request made for one
    /// can't be mistaken for the other's by its declared type.
    /// </summary>
    public Task<DatabaseApiResult<GuildResp>> UpdateGuildMemberRoleAsync(UpdateGuildMemberRoleReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.UpdateGuildMemberRole, nameof(UpdateGuildMemberRoleAsync));

    public Task<DatabaseApiResult> DeleteGuildAsync(DeleteGuildReq request) =>
        SendRequest(request, DatabaseApiPath.DeleteGuild, nameof(DeleteGuildAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateCharacterGuildAsync(UpdateCharacterGuildReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.UpdateCharacterGuild, nameof(UpdateCharacterGuildAsync));

    public Task<DatabaseApiResult> ClearCharacterGuildAsync(ClearCharacterGuildReq request) =>
        SendRequest(request, DatabaseApiPath.ClearCharacterGuild, nameof(ClearCharacterGuildAsync));

    public Task<DatabaseApiResult<FindGuildNameResp>> FindGuildNameAsync(FindGuildNameReq request) =>
        SendRequest<FindGuildNameResp>(request, DatabaseApiPath.FindGuildName, nameof(FindGuildNameAsync));

    public Task<DatabaseApiResult<GuildResp>> ReadGuildAsync(ReadGuildReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.ReadGuild, nameof(ReadGuildAsync));

    public Task<DatabaseApiResult<GuildResp>> IncreaseGuildExpAsync(IncreaseGuildExpReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.IncreaseGuildExp, nameof(IncreaseGuildExpAsync));

    public Task<DatabaseApiResult<GuildResp>> AddGuildSkillAsync(AddGuildSkillReq request) =>
        SendRequest<GuildResp>(request, DatabaseApiPath.AddGuildSkill, nameof(AddGuildSkillAsync));

    public Task<DatabaseApiResult<GuildGoldResp>> GetGuildGoldAsync(GetGuildGoldReq request) =>
        SendRequest<GuildGoldResp>(request, DatabaseApiPath.GetGuildGold, nameof(GetGuildGoldAsync));

    /// <summary>
    /// A GuildGoldResp isn't a GuildResp, so this reply doesn't refresh guild data that a caller
    /// took from ReadGuildAsync.
    /// </summary>
    public Task<DatabaseApiResult<GuildGoldResp>> ChangeGuildGoldAsync(ChangeGuildGoldReq request) =>
        SendRequest<GuildGoldResp>(request, DatabaseApiPath.ChangeGuildGold, nameof(ChangeGuildGoldAsync));

    public Task<DatabaseApiResult<ReadStorageItemsResp>> ReadStorageItemsAsync(ReadStorageItemsReq request) =>
        SendRequest<ReadStorageItemsResp>(request, DatabaseApiPath.ReadStorageItems, nameof(ReadStorageItemsAsync));

    /// <summary>
    /// Returns no items; a caller that wants to see what is now stored asks ReadStorageItemsAsync.
    /// </summary>
    public Task<DatabaseApiResult> UpdateStorageItemsAsync(UpdateStorageItemsReq request) =>
        SendRequest(request, DatabaseApiPath.UpdateStorageItems, nameof(UpdateStorageItemsAsync));

    /// <summary>
    /// The operation has no request of its own, but SendRequest takes one, so an object without
    /// fields is passed.
    /// </summary>
    public Task<DatabaseApiResult> DeleteAllReservedStorageAsync() =>
        SendRequest(new object(), DatabaseApiPath.DeleteAllReservedStorage, nameof(DeleteAllReservedStorageAsync));

    public Task<DatabaseApiResult<MailListResp>> MailListAsync(MailListReq request) =>
        SendRequest<MailListResp>(request, DatabaseApiPath.MailList, nameof(MailListAsync));

    public Task<DatabaseApiResult<UpdateReadMailStateResp>> UpdateReadMailStateAsync(UpdateReadMailStateReq request) =>
        SendRequest<UpdateReadMailStateResp>(request, DatabaseApiPath.UpdateReadMailState, nameof(UpdateReadMailStateAsync));

    /// <summary>
    /// The three changes of a mail's state have response types of their own, so their replies can't
    /// share one handler typed to a single response, the way most guild replies can.
    /// </summary>
    public Task<DatabaseApiResult<UpdateClaimMailItemsStateResp>> UpdateClaimMailItemsStateAsync(UpdateClaimMailItemsStateReq request) =>
        SendRequest<UpdateClaimMailItemsStateResp>(request, DatabaseApiPath.UpdateClaimMailItemsState, nameof(UpdateClaimMailItemsStateAsync));

    public Task<DatabaseApiResult<UpdateDeleteMailStateResp>> UpdateDeleteMailStateAsync(UpdateDeleteMailStateReq request) =>
        SendRequest<UpdateDeleteMailStateResp>(request, DatabaseApiPath.UpdateDeleteMailState, nameof(UpdateDeleteMailStateAsync));

    public Task<DatabaseApiResult<SendMailResp>> SendMailAsync(SendMailReq request) =>
        SendRequest<SendMailResp>(request, DatabaseApiPath.SendMail, nameof(SendMailAsync));

    /// <summary>
    /// No UpdateReadMailStateAsync goes along with this; a caller that wants the mail marked as
    /// read makes that call itself.
    /// </summary>
    public Task<DatabaseApiResult<GetMailResp>> GetMailAsync(GetMailReq request) =>
        SendRequest<GetMailResp>(request, DatabaseApiPath.GetMail, nameof(GetMailAsync));

    public Task<DatabaseApiResult<GetIdByCharacterNameResp>> GetIdByCharacterNameAsync(GetIdByCharacterNameReq request) =>
        SendRequest<GetIdByCharacterNameResp>(request, DatabaseApiPath.GetIdByCharacterName, nameof(GetIdByCharacterNameAsync));

    /// <summary>
    /// Close to GetIdByCharacterNameAsync, yet with separate request and response types. A path
    /// taken from the other would compile, and the reply would then be read as the wrong type.
    /// </summary>
    public Task<DatabaseApiResult<GetUserIdByCharacterNameResp>> GetUserIdByCharacterNameAsync(GetUserIdByCharacterNameReq request) =>
        SendRequest<GetUserIdByCharacterNameResp>(request, DatabaseApiPath.GetUserIdByCharacterName, nameof(GetUserIdByCharacterNameAsync));

    /// <summary>
    /// The caller gets an answer when it asks and isn't told of later mail through this task, so it
    /// has to ask again to see anything newer.
    /// </summary>
    public Task<DatabaseApiResult<GetMailNotificationResp>> GetMailNotificationAsync(GetMailNotificationReq request) =>
        SendRequest<GetMailNotificationResp>(request, DatabaseApiPath.GetMailNotification, nameof(GetMailNotificationAsync));

    public Task<DatabaseApiResult<GetUserUnbanTimeResp>> GetUserUnbanTimeAsync(GetUserUnbanTimeReq request) =>
        SendRequest<GetUserUnbanTimeResp>(request, DatabaseApiPath.GetUserUnbanTime, nameof(GetUserUnbanTimeAsync));

    /// <summary>
    /// Answers without data, so a caller that wants to see the time in force asks
    /// GetUserUnbanTimeAsync, which has a request type of its own.
    /// </summary>
    public Task<DatabaseApiResult> SetUserUnbanTimeByCharacterNameAsync(SetUserUnbanTimeByCharacterNameReq request) =>
        SendRequest(request, DatabaseApiPath.SetUserUnbanTimeByCharacterName, nameof(SetUserUnbanTimeByCharacterNameAsync));

    /// <summary>
    /// A mute and a ban are separate requests; doing both takes two calls, and one can succeed
    /// while the other fails.
    /// </summary>
    public Task<DatabaseApiResult> SetCharacterUnmuteTimeByNameAsync(SetCharacterUnmuteTimeByNameReq request) =>
        SendRequest(request, DatabaseApiPath.SetCharacterUnmuteTimeByName, nameof(SetCharacterUnmuteTimeByNameAsync));

    public Task<DatabaseApiResult<GetSummonBuffsResp>> GetSummonBuffsAsync(GetSummonBuffsReq request) =>
        SendRequest<GetSummonBuffsResp>(request, DatabaseApiPath.GetSummonBuffs, nameof(GetSummonBuffsAsync));

    /// <summary>
    /// Nothing here makes this and CreateUserLoginAsync wait for each other, so their order is the
    /// caller's to keep.
    /// </summary>
    public Task<DatabaseApiResult<ValidateEmailVerificationResp>> ValidateEmailVerificationAsync(ValidateEmailVerificationReq request) =>
        SendRequest<ValidateEmailVerificationResp>(request, DatabaseApiPath.ValidateEmailVerification, nameof(ValidateEmailVerificationAsync));

    public Task<DatabaseApiResult<FindEmailResp>> FindEmailAsync(FindEmailReq request) =>
        SendRequest<FindEmailResp>(request, DatabaseApiPath.FindEmail, nameof(FindEmailAsync));

    public Task<DatabaseApiResult<GetFriendRequestNotificationResp>> GetFriendRequestNotificationAsync(GetFriendRequestNotificationReq request) =>
        SendRequest<GetFriendRequestNotificationResp>(request, DatabaseApiPath.GetFriendRequestNotification, nameof(GetFriendRequestNotificationAsync));

    /// <summary>
    /// The name passed on is UpdateUserCount, without the Async ending, in step with the interface.
    /// </summary>
    public Task<DatabaseApiResult> UpdateUserCount(UpdateUserCountReq request) =>
        SendRequest(request, DatabaseApiPath.UpdateUserCount, nameof(UpdateUserCount));

    /// <summary>Characters stay.</summary>
    public Task<DatabaseApiResult> DeleteCharacterAsync(DeleteCharacterReq request) => Task.FromResult(default(DatabaseApiResult));
}
