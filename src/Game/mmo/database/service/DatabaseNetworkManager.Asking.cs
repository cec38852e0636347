using Engine.Net;

namespace Torvane;

// What other servers ask of the service.
public partial class DatabaseNetworkManager
{
    private (string, ResponseCode, long) told;

    public Task<DatabaseApiResult<GetDailyTaskListResp>> GetDailyTaskListAsync(GetDailyTaskListReq request) =>
        SendRequest<GetDailyTaskListReq, GetDailyTaskListResp>(request, DatabaseRequestTypes.RequestDailyTaskList, nameof(GetDailyTaskListAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GetDailyTaskClaimResp>> GetDailyTaskClaimAsync(GetDailyTaskClaimReq request) =>
        SendRequest<GetDailyTaskClaimReq, GetDailyTaskClaimResp>(request, DatabaseRequestTypes.RequestDailyTaskClaim, nameof(GetDailyTaskClaimAsync));

    public Task<DatabaseApiResult<ValidateUserLoginResp>> ValidateUserLoginAsync(ValidateUserLoginReq request) =>
        SendRequest<ValidateUserLoginReq, ValidateUserLoginResp>(request, DatabaseRequestTypes.RequestValidateUserLogin, nameof(ValidateUserLoginAsync), isRepeatable: true);

    public Task<DatabaseApiResult<ValidateAccessTokenResp>> ValidateAccessTokenAsync(ValidateAccessTokenReq request) =>
        SendRequest<ValidateAccessTokenReq, ValidateAccessTokenResp>(request, DatabaseRequestTypes.RequestValidateAccessToken, nameof(ValidateAccessTokenAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GetUserLevelResp>> GetUserLevelAsync(GetUserLevelReq request) =>
        SendRequest<GetUserLevelReq, GetUserLevelResp>(request, DatabaseRequestTypes.RequestGetUserLevel, nameof(GetUserLevelAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GetUserDailyResp>> GetUserDailyAsync(CommonCharacterReq request) =>
        SendRequest<CommonCharacterReq, GetUserDailyResp>(request, DatabaseRequestTypes.RequestGetUserDaily, nameof(GetUserDailyAsync), isRepeatable: true);

    public Task<DatabaseApiResult<CommonResp>> SetUserDailyAsync(SetUserDailyReq request) =>
        SendRequest<SetUserDailyReq, CommonResp>(request, DatabaseRequestTypes.RequestSetUserDaily, nameof(SetUserDailyAsync));

    public Task<DatabaseApiResult<VipExpResp>> GetVipExpAsync(GetVipExpReq request) =>
        SendRequest<GetVipExpReq, VipExpResp>(request, DatabaseRequestTypes.RequestGetVipExp, nameof(GetVipExpAsync), isRepeatable: true);

    public Task<DatabaseApiResult<VipExpResp>> ChangeVipExpAsync(ChangeVipExpReq request) =>
        SendRequest<ChangeVipExpReq, VipExpResp>(request, DatabaseRequestTypes.RequestChangeVipExp, nameof(ChangeVipExpAsync));

    public Task<DatabaseApiResult<GoldResp>> GetGoldAsync(GetGoldReq request) =>
        SendRequest<GetGoldReq, GoldResp>(request, DatabaseRequestTypes.RequestGetGold, nameof(GetGoldAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GoldResp>> ChangeGoldAsync(ChangeGoldReq request) =>
        SendRequest<ChangeGoldReq, GoldResp>(request, DatabaseRequestTypes.RequestChangeGold, nameof(ChangeGoldAsync));

    public Task<DatabaseApiResult<CashResp>> GetCashAsync(GetCashReq request) =>
        SendRequest<GetCashReq, CashResp>(request, DatabaseRequestTypes.RequestGetCash, nameof(GetCashAsync), isRepeatable: true);

    public Task<DatabaseApiResult<CashResp>> ChangeCashAsync(ChangeCashReq request) =>
        SendRequest<ChangeCashReq, CashResp>(request, DatabaseRequestTypes.RequestChangeCash, nameof(ChangeCashAsync));

    public Task<DatabaseApiResult> UpdateAccessTokenAsync(UpdateAccessTokenReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestUpdateAccessToken, nameof(UpdateAccessTokenAsync), isRepeatable: true);

    public Task<DatabaseApiResult> CreateUserLoginAsync(CreateUserLoginReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestCreateUserLogin, nameof(CreateUserLoginAsync));

    public Task<DatabaseApiResult<FindUsernameResp>> FindUsernameAsync(FindUsernameReq request) =>
        SendRequest<FindUsernameReq, FindUsernameResp>(request, DatabaseRequestTypes.RequestFindUsername, nameof(FindUsernameAsync), isRepeatable: true);

    public Task<DatabaseApiResult<CharacterResp>> CreateCharacterAsync(CreateCharacterReq request) =>
        SendRequest<CreateCharacterReq, CharacterResp>(request, DatabaseRequestTypes.RequestCreateCharacter, nameof(CreateCharacterAsync));

    public Task<DatabaseApiResult<CharacterResp>> ReadCharacterAsync(ReadCharacterReq request) =>
        SendRequest<ReadCharacterReq, CharacterResp>(request, DatabaseRequestTypes.RequestReadCharacter, nameof(ReadCharacterAsync), isRepeatable: true);

    public Task<DatabaseApiResult<CharactersResp>> ReadCharactersAsync(ReadCharactersReq request) =>
        SendRequest<ReadCharactersReq, CharactersResp>(request, DatabaseRequestTypes.RequestReadCharacters, nameof(ReadCharactersAsync), isRepeatable: true);

    public Task<DatabaseApiResult<CharacterResp>> UpdateCharacterAsync(UpdateCharacterReq request) =>
        SendRequest<UpdateCharacterReq, CharacterResp>(request, DatabaseRequestTypes.RequestUpdateCharacter, nameof(UpdateCharacterAsync));

    /// <summary>Characters stay.</summary>
    public Task<DatabaseApiResult> DeleteCharacterAsync(DeleteCharacterReq request) => Task.FromResult(default(DatabaseApiResult));

    public Task<DatabaseApiResult<FindCharacterNameResp>> FindCharacterNameAsync(FindCharacterNameReq request) =>
        SendRequest<FindCharacterNameReq, FindCharacterNameResp>(request, DatabaseRequestTypes.RequestFindCharacterName, nameof(FindCharacterNameAsync), isRepeatable: true);

    public Task<DatabaseApiResult<SocialCharactersResp>> FindCharactersAsync(FindCharacterNameReq request) =>
        SendRequest<FindCharacterNameReq, SocialCharactersResp>(request, DatabaseRequestTypes.RequestFindCharacters, nameof(FindCharactersAsync), isRepeatable: true);

    public Task<DatabaseApiResult> CreateFriendAsync(CreateFriendReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestCreateFriend, nameof(CreateFriendAsync));

    public Task<DatabaseApiResult> DeleteFriendAsync(DeleteFriendReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestDeleteFriend, nameof(DeleteFriendAsync));

    public Task<DatabaseApiResult<SocialCharactersResp>> ReadFriendsAsync(ReadFriendsReq request) =>
        SendRequest<ReadFriendsReq, SocialCharactersResp>(request, DatabaseRequestTypes.RequestReadFriends, nameof(ReadFriendsAsync), isRepeatable: true);

    public Task<DatabaseApiResult<BuildingResp>> CreateBuildingAsync(CreateBuildingReq request) =>
        SendRequest<CreateBuildingReq, BuildingResp>(request, DatabaseRequestTypes.RequestCreateBuilding, nameof(CreateBuildingAsync));

    public Task<DatabaseApiResult<BuildingResp>> UpdateBuildingAsync(UpdateBuildingReq request) =>
        SendRequest<UpdateBuildingReq, BuildingResp>(request, DatabaseRequestTypes.RequestUpdateBuilding, nameof(UpdateBuildingAsync));

    public Task<DatabaseApiResult> DeleteBuildingAsync(DeleteBuildingReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestDeleteBuilding, nameof(DeleteBuildingAsync));

    public Task<DatabaseApiResult<BuildingsResp>> ReadBuildingsAsync(ReadBuildingsReq request) =>
        SendRequest<ReadBuildingsReq, BuildingsResp>(request, DatabaseRequestTypes.RequestReadBuildings, nameof(ReadBuildingsAsync), isRepeatable: true);

    public Task<DatabaseApiResult<PartyResp>> CreatePartyAsync(CreatePartyReq request) =>
        SendRequest<CreatePartyReq, PartyResp>(request, DatabaseRequestTypes.RequestCreateParty, nameof(CreatePartyAsync));

    public Task<DatabaseApiResult<PartyResp>> UpdatePartyAsync(UpdatePartyReq request) =>
        SendRequest<UpdatePartyReq, PartyResp>(request, DatabaseRequestTypes.RequestUpdateParty, nameof(UpdatePartyAsync));

    public Task<DatabaseApiResult<PartyResp>> UpdatePartyLeaderAsync(UpdatePartyLeaderReq request) =>
        SendRequest<UpdatePartyLeaderReq, PartyResp>(request, DatabaseRequestTypes.RequestUpdatePartyLeader, nameof(UpdatePartyLeaderAsync));

    public Task<DatabaseApiResult> DeletePartyAsync(DeletePartyReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestDeleteParty, nameof(DeletePartyAsync));

    public Task<DatabaseApiResult<PartyResp>> UpdateCharacterPartyAsync(UpdateCharacterPartyReq request) =>
        SendRequest<UpdateCharacterPartyReq, PartyResp>(request, DatabaseRequestTypes.RequestUpdateCharacterParty, nameof(UpdateCharacterPartyAsync));

    public Task<DatabaseApiResult> ClearCharacterPartyAsync(ClearCharacterPartyReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestClearCharacterParty, nameof(ClearCharacterPartyAsync));

    public Task<DatabaseApiResult<PartyResp>> ReadPartyAsync(ReadPartyReq request) =>
        SendRequest<ReadPartyReq, PartyResp>(request, DatabaseRequestTypes.RequestReadParty, nameof(ReadPartyAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GuildResp>> CreateGuildAsync(CreateGuildReq request) =>
        SendRequest<CreateGuildReq, GuildResp>(request, DatabaseRequestTypes.RequestCreateGuild, nameof(CreateGuildAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildLeaderAsync(UpdateGuildLeaderReq request) =>
        SendRequest<UpdateGuildLeaderReq, GuildResp>(request, DatabaseRequestTypes.RequestUpdateGuildLeader, nameof(UpdateGuildLeaderAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildMessageAsync(UpdateGuildMessageReq request) =>
        SendRequest<UpdateGuildMessageReq, GuildResp>(request, DatabaseRequestTypes.RequestUpdateGuildMessage, nameof(UpdateGuildMessageAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildMessage2Async(UpdateGuildMessageReq request) =>
        SendRequest<UpdateGuildMessageReq, GuildResp>(request, DatabaseRequestTypes.RequestUpdateGuildMessage2, nameof(UpdateGuildMessage2Async));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildOptionsAsync(UpdateGuildOptionsReq request) =>
        SendRequest<UpdateGuildOptionsReq, GuildResp>(request, DatabaseRequestTypes.RequestUpdateGuildOptions, nameof(UpdateGuildOptionsAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildAutoAcceptRequestsAsync(UpdateGuildAutoAcceptRequestsReq request) =>
        SendRequest<UpdateGuildAutoAcceptRequestsReq, GuildResp>(request, DatabaseRequestTypes.RequestUpdateGuildAutoAcceptRequests, nameof(UpdateGuildAutoAcceptRequestsAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildRoleAsync(UpdateGuildRoleReq request) =>
        SendRequest<UpdateGuildRoleReq, GuildResp>(request, DatabaseRequestTypes.RequestUpdateGuildRole, nameof(UpdateGuildRoleAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateGuildMemberRoleAsync(UpdateGuildMemberRoleReq request) =>
        SendRequest<UpdateGuildMemberRoleReq, GuildResp>(request, DatabaseRequestTypes.RequestUpdateGuildMemberRole, nameof(UpdateGuildMemberRoleAsync));

    public Task<DatabaseApiResult> DeleteGuildAsync(DeleteGuildReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestDeleteGuild, nameof(DeleteGuildAsync));

    public Task<DatabaseApiResult<GuildResp>> UpdateCharacterGuildAsync(UpdateCharacterGuildReq request) =>
        SendRequest<UpdateCharacterGuildReq, GuildResp>(request, DatabaseRequestTypes.RequestUpdateCharacterGuild, nameof(UpdateCharacterGuildAsync));

    public Task<DatabaseApiResult> ClearCharacterGuildAsync(ClearCharacterGuildReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestClearCharacterGuild, nameof(ClearCharacterGuildAsync));

    public Task<DatabaseApiResult<FindGuildNameResp>> FindGuildNameAsync(FindGuildNameReq request) =>
        SendRequest<FindGuildNameReq, FindGuildNameResp>(request, DatabaseRequestTypes.RequestFindGuildName, nameof(FindGuildNameAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GuildResp>> ReadGuildAsync(ReadGuildReq request) =>
        SendRequest<ReadGuildReq, GuildResp>(request, DatabaseRequestTypes.RequestReadGuild, nameof(ReadGuildAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GuildResp>> IncreaseGuildExpAsync(IncreaseGuildExpReq request) =>
        SendRequest<IncreaseGuildExpReq, GuildResp>(request, DatabaseRequestTypes.RequestIncreaseGuildExp, nameof(IncreaseGuildExpAsync));

    public Task<DatabaseApiResult<GuildResp>> AddGuildSkillAsync(AddGuildSkillReq request) =>
        SendRequest<AddGuildSkillReq, GuildResp>(request, DatabaseRequestTypes.RequestAddGuildSkill, nameof(AddGuildSkillAsync));

    public Task<DatabaseApiResult<GuildGoldResp>> GetGuildGoldAsync(GetGuildGoldReq request) =>
        SendRequest<GetGuildGoldReq, GuildGoldResp>(request, DatabaseRequestTypes.RequestGetGuildGold, nameof(GetGuildGoldAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GuildGoldResp>> ChangeGuildGoldAsync(ChangeGuildGoldReq request) =>
        SendRequest<ChangeGuildGoldReq, GuildGoldResp>(request, DatabaseRequestTypes.RequestChangeGuildGold, nameof(ChangeGuildGoldAsync));

    public Task<DatabaseApiResult<GuildListResp>> FindGuildsAsync(FindGuildsReq request) =>
        SendRequest<FindGuildsReq, GuildListResp>(request, DatabaseRequestTypes.RequestFindGuilds, nameof(FindGuildsAsync));

    public Task<DatabaseApiResult> CreateGuildApplicationAsync(GuildApplicationReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestCreateGuildApplication, nameof(CreateGuildApplicationAsync));

    public Task<DatabaseApiResult> DeleteGuildApplicationAsync(GuildApplicationReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestDeleteGuildApplication, nameof(DeleteGuildApplicationAsync));

    public Task<DatabaseApiResult<GuildResp>> AcceptGuildApplicationAsync(GuildApplicationReq request) =>
        SendRequest<GuildApplicationReq, GuildResp>(request, DatabaseRequestTypes.RequestAcceptGuildApplication, nameof(AcceptGuildApplicationAsync));

    public Task<DatabaseApiResult<SocialCharactersResp>> ReadGuildApplicationsAsync(ReadGuildReq request) =>
        SendRequest<ReadGuildReq, SocialCharactersResp>(request, DatabaseRequestTypes.RequestReadGuildApplications, nameof(ReadGuildApplicationsAsync));

    public Task<DatabaseApiResult<ReadStorageItemsResp>> ReadStorageItemsAsync(ReadStorageItemsReq request) =>
        SendRequest<ReadStorageItemsReq, ReadStorageItemsResp>(request, DatabaseRequestTypes.RequestReadStorageItems, nameof(ReadStorageItemsAsync), isRepeatable: true);

    public Task<DatabaseApiResult> UpdateStorageItemsAsync(UpdateStorageItemsReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestUpdateStorageItems, nameof(UpdateStorageItemsAsync));

    public Task<DatabaseApiResult> DeleteAllReservedStorageAsync() =>
        SendRequest(default(EmptyMessage), DatabaseRequestTypes.RequestDeleteAllReservedStorage, nameof(DeleteAllReservedStorageAsync));

    public Task<DatabaseApiResult<MailListResp>> MailListAsync(MailListReq request) =>
        SendRequest<MailListReq, MailListResp>(request, DatabaseRequestTypes.RequestMailList, nameof(MailListAsync), isRepeatable: true);

    public Task<DatabaseApiResult<UpdateReadMailStateResp>> UpdateReadMailStateAsync(UpdateReadMailStateReq request) =>
        SendRequest<UpdateReadMailStateReq, UpdateReadMailStateResp>(request, DatabaseRequestTypes.RequestUpdateReadMailState, nameof(UpdateReadMailStateAsync));

    public Task<DatabaseApiResult<UpdateClaimMailItemsStateResp>> UpdateClaimMailItemsStateAsync(UpdateClaimMailItemsStateReq request) =>
        SendRequest<UpdateClaimMailItemsStateReq, UpdateClaimMailItemsStateResp>(request, DatabaseRequestTypes.RequestUpdateClaimMailItemsState, nameof(UpdateClaimMailItemsStateAsync));

    public Task<DatabaseApiResult<UpdateDeleteMailStateResp>> UpdateDeleteMailStateAsync(UpdateDeleteMailStateReq request) =>
        SendRequest<UpdateDeleteMailStateReq, UpdateDeleteMailStateResp>(request, DatabaseRequestTypes.RequestUpdateDeleteMailState, nameof(UpdateDeleteMailStateAsync));

    public Task<DatabaseApiResult<SendMailResp>> SendMailAsync(SendMailReq request) =>
        SendRequest<SendMailReq, SendMailResp>(request, DatabaseRequestTypes.RequestSendMail, nameof(SendMailAsync));

    public Task<DatabaseApiResult<GetMailResp>> GetMailAsync(GetMailReq request) =>
        SendRequest<GetMailReq, GetMailResp>(request, DatabaseRequestTypes.RequestGetMail, nameof(GetMailAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GetIdByCharacterNameResp>> GetIdByCharacterNameAsync(GetIdByCharacterNameReq request) =>
        SendRequest<GetIdByCharacterNameReq, GetIdByCharacterNameResp>(request, DatabaseRequestTypes.RequestGetIdByCharacterName, nameof(GetIdByCharacterNameAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GetUserIdByCharacterNameResp>> GetUserIdByCharacterNameAsync(GetUserIdByCharacterNameReq request) =>
        SendRequest<GetUserIdByCharacterNameReq, GetUserIdByCharacterNameResp>(request, DatabaseRequestTypes.RequestGetUserIdByCharacterName, nameof(GetUserIdByCharacterNameAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GetMailNotificationResp>> GetMailNotificationAsync(GetMailNotificationReq request) =>
        SendRequest<GetMailNotificationReq, GetMailNotificationResp>(request, DatabaseRequestTypes.RequestGetMailNotification, nameof(GetMailNotificationAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GetUserUnbanTimeResp>> GetUserUnbanTimeAsync(GetUserUnbanTimeReq request) =>
        SendRequest<GetUserUnbanTimeReq, GetUserUnbanTimeResp>(request, DatabaseRequestTypes.RequestGetUserUnbanTime, nameof(GetUserUnbanTimeAsync), isRepeatable: true);

    public Task<DatabaseApiResult> SetUserUnbanTimeByCharacterNameAsync(SetUserUnbanTimeByCharacterNameReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestSetUserUnbanTimeByCharacterName, nameof(SetUserUnbanTimeByCharacterNameAsync));

    public Task<DatabaseApiResult> SetCharacterUnmuteTimeByNameAsync(SetCharacterUnmuteTimeByNameReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestSetCharacterUnmuteTimeByName, nameof(SetCharacterUnmuteTimeByNameAsync));

    public Task<DatabaseApiResult<GetSummonBuffsResp>> GetSummonBuffsAsync(GetSummonBuffsReq request) =>
        SendRequest<GetSummonBuffsReq, GetSummonBuffsResp>(request, DatabaseRequestTypes.RequestGetSummonBuffs, nameof(GetSummonBuffsAsync), isRepeatable: true);

    public Task<DatabaseApiResult<ValidateEmailVerificationResp>> ValidateEmailVerificationAsync(ValidateEmailVerificationReq request) =>
        SendRequest<ValidateEmailVerificationReq, ValidateEmailVerificationResp>(request, DatabaseRequestTypes.RequestValidateEmailVerification, nameof(ValidateEmailVerificationAsync), isRepeatable: true);

    public Task<DatabaseApiResult<FindEmailResp>> FindEmailAsync(FindEmailReq request) =>
        SendRequest<FindEmailReq, FindEmailResp>(request, DatabaseRequestTypes.RequestFindEmail, nameof(FindEmailAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GetFriendRequestNotificationResp>> GetFriendRequestNotificationAsync(GetFriendRequestNotificationReq request) =>
        SendRequest<GetFriendRequestNotificationReq, GetFriendRequestNotificationResp>(request, DatabaseRequestTypes.RequestGetFriendRequestNotification, nameof(GetFriendRequestNotificationAsync), isRepeatable: true);

    public Task<DatabaseApiResult> UpdateUserCount(UpdateUserCountReq request) =>
        SendRequest(request, DatabaseRequestTypes.RequestUpdateUserCount, nameof(UpdateUserCount));

    public Task<DatabaseApiResult<UpdateBuildHomeResp>> UpdateBuildHomeAsync(UpdateBuildHomeReq request) =>
        SendRequest<UpdateBuildHomeReq, UpdateBuildHomeResp>(request, DatabaseRequestTypes.RequestUpdateBuildHome, nameof(UpdateBuildHomeAsync));

    public Task<DatabaseApiResult<UpdateBuildHomeResp>> GetBuildHomeDataAsync(CommonCharacterReq request) =>
        SendRequest<CommonCharacterReq, UpdateBuildHomeResp>(request, DatabaseRequestTypes.RequestBuildHomeData, nameof(GetBuildHomeDataAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GuildHelpResp>> ReadGuildHelpAsync(ReadGuildReq request) =>
        SendRequest<ReadGuildReq, GuildHelpResp>(request, DatabaseRequestTypes.RequestReadGuildHelp, nameof(ReadGuildHelpAsync), isRepeatable: true);

    public Task<DatabaseApiResult<GuildHelpResp>> UpdateGuildHelpAsync(UpdateGuildHelpReq request) =>
        SendRequest<UpdateGuildHelpReq, GuildHelpResp>(request, DatabaseRequestTypes.RequestUpdateGuildHelp, nameof(UpdateGuildHelpAsync));

    /// <summary>The answer comes within 30 seconds, or counts as missing. Why something was refused may stand in the response.</summary>
    private async Task<DatabaseApiResult<TResponse>> SendRequest<TRequest, TResponse>(TRequest request, ushort requestType, string functionName, bool isRepeatable = false)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        var due = Time.RealNow + NetworkEndpoint.DefaultTimeout / 1000.0;
        var result = new RequestResult<TResponse>(default, ResponseCode.Timeout, new TResponse());
        // A service that has died and come back doesn't know of it, and nobody who signs in should wait for that.
        do
        {
            if (!IsClientConnected && isRepeatable)
                await Wait.Until(() => IsClientConnected || Time.RealNow > due);
            if (IsClientConnected)
                result = await Client.SendRequestAsync<TRequest, TResponse>(requestType, request);
        }
        while (isRepeatable && result.Code == ResponseCode.Timeout && Time.RealNow < due);
        // With a refused frame hundreds of saves come back.
        if (!result.IsSuccess && told != (told = (functionName, result.Code, Time.Frame)))
            Log.Error($"[{nameof(DatabaseNetworkManager)}] Cannot {functionName} status: {result.Code}");
        return new() { IsError = !result.IsSuccess, Response = result.Response };
    }

    private async Task<DatabaseApiResult> SendRequest<TRequest>(TRequest request, ushort requestType, string functionName, bool isRepeatable = false)
        where TRequest : INetRecord, new() =>
        new() { IsError = (await SendRequest<TRequest, EmptyMessage>(request, requestType, functionName, isRepeatable)).IsError };
}
