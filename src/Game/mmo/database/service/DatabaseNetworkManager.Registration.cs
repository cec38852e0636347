using Engine.Net;

namespace Torvane;

public partial class DatabaseNetworkManager
{
    private const ushort RequestMessage = 1;
    private const ushort ResponseMessage = 2;

    protected override void RegisterMessages()
    {
        base.RegisterMessages();
        Client.EnableRequestResponse(RequestMessage, ResponseMessage);
        Server.EnableRequestResponse(RequestMessage, ResponseMessage);
        Register<ValidateUserLoginReq, ValidateUserLoginResp>(DatabaseRequestTypes.RequestValidateUserLogin, ValidateUserLogin);
        Register<ValidateAccessTokenReq, ValidateAccessTokenResp>(DatabaseRequestTypes.RequestValidateAccessToken, ValidateAccessToken);
        Register<GetUserLevelReq, GetUserLevelResp>(DatabaseRequestTypes.RequestGetUserLevel, GetUserLevel);
        Register<GetGoldReq, GoldResp>(DatabaseRequestTypes.RequestGetGold, GetGold);
        Register<ChangeGoldReq, GoldResp>(DatabaseRequestTypes.RequestChangeGold, ChangeGold);
        Register<GetCashReq, CashResp>(DatabaseRequestTypes.RequestGetCash, GetCash);
        Register<ChangeCashReq, CashResp>(DatabaseRequestTypes.RequestChangeCash, ChangeCash);
        Register<UpdateAccessTokenReq, EmptyMessage>(DatabaseRequestTypes.RequestUpdateAccessToken, UpdateAccessToken);
        Register<CreateUserLoginReq, EmptyMessage>(DatabaseRequestTypes.RequestCreateUserLogin, CreateUserLogin);
        Register<FindUsernameReq, FindUsernameResp>(DatabaseRequestTypes.RequestFindUsername, FindUsername);
        Register<CreateCharacterReq, CharacterResp>(DatabaseRequestTypes.RequestCreateCharacter, CreateCharacter);
        Register<ReadCharacterReq, CharacterResp>(DatabaseRequestTypes.RequestReadCharacter, ReadCharacter);
        Register<ReadCharactersReq, CharactersResp>(DatabaseRequestTypes.RequestReadCharacters, ReadCharacters);
        Register<UpdateCharacterReq, CharacterResp>(DatabaseRequestTypes.RequestUpdateCharacter, UpdateCharacter);
        Register<FindCharacterNameReq, FindCharacterNameResp>(DatabaseRequestTypes.RequestFindCharacterName, FindCharacterName);
        Register<FindCharacterNameReq, SocialCharactersResp>(DatabaseRequestTypes.RequestFindCharacters, FindCharacters);
        Register<CreateFriendReq, EmptyMessage>(DatabaseRequestTypes.RequestCreateFriend, CreateFriend);
        Register<DeleteFriendReq, EmptyMessage>(DatabaseRequestTypes.RequestDeleteFriend, DeleteFriend);
        Register<ReadFriendsReq, SocialCharactersResp>(DatabaseRequestTypes.RequestReadFriends, ReadFriends);
        Register<CreateBuildingReq, BuildingResp>(DatabaseRequestTypes.RequestCreateBuilding, CreateBuilding);
        Register<UpdateBuildingReq, BuildingResp>(DatabaseRequestTypes.RequestUpdateBuilding, UpdateBuilding);
        Register<DeleteBuildingReq, EmptyMessage>(DatabaseRequestTypes.RequestDeleteBuilding, DeleteBuilding);
        Register<ReadBuildingsReq, BuildingsResp>(DatabaseRequestTypes.RequestReadBuildings, ReadBuildings);
        Register<CreatePartyReq, PartyResp>(DatabaseRequestTypes.RequestCreateParty, CreateParty);
        Register<UpdatePartyReq, PartyResp>(DatabaseRequestTypes.RequestUpdateParty, UpdateParty);
        Register<UpdatePartyLeaderReq, PartyResp>(DatabaseRequestTypes.RequestUpdatePartyLeader, UpdatePartyLeader);
        Register<DeletePartyReq, EmptyMessage>(DatabaseRequestTypes.RequestDeleteParty, DeleteParty);
        Register<UpdateCharacterPartyReq, PartyResp>(DatabaseRequestTypes.RequestUpdateCharacterParty, UpdateCharacterParty);
        Register<ClearCharacterPartyReq, EmptyMessage>(DatabaseRequestTypes.RequestClearCharacterParty, ClearCharacterParty);
        Register<ReadPartyReq, PartyResp>(DatabaseRequestTypes.RequestReadParty, ReadParty);
        Register<CreateGuildReq, GuildResp>(DatabaseRequestTypes.RequestCreateGuild, CreateGuild);
        Register<UpdateGuildLeaderReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildLeader, UpdateGuildLeader);
        Register<UpdateGuildMessageReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildMessage, UpdateGuildMessage);
        Register<UpdateGuildRoleReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildRole, UpdateGuildRole);
        Register<UpdateGuildMemberRoleReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildMemberRole, UpdateGuildMemberRole);
        Register<DeleteGuildReq, EmptyMessage>(DatabaseRequestTypes.RequestDeleteGuild, DeleteGuild);
        Register<UpdateCharacterGuildReq, GuildResp>(DatabaseRequestTypes.RequestUpdateCharacterGuild, UpdateCharacterGuild);
        Register<ClearCharacterGuildReq, EmptyMessage>(DatabaseRequestTypes.RequestClearCharacterGuild, ClearCharacterGuild);
        Register<FindGuildNameReq, FindGuildNameResp>(DatabaseRequestTypes.RequestFindGuildName, FindGuildName);
        Register<ReadGuildReq, GuildResp>(DatabaseRequestTypes.RequestReadGuild, ReadGuild);
        Register<IncreaseGuildExpReq, GuildResp>(DatabaseRequestTypes.RequestIncreaseGuildExp, IncreaseGuildExp);
        Register<AddGuildSkillReq, GuildResp>(DatabaseRequestTypes.RequestAddGuildSkill, AddGuildSkill);
        Register<GetGuildGoldReq, GuildGoldResp>(DatabaseRequestTypes.RequestGetGuildGold, GetGuildGold);
        Register<ChangeGuildGoldReq, GuildGoldResp>(DatabaseRequestTypes.RequestChangeGuildGold, ChangeGuildGold);
        Register<ReadStorageItemsReq, ReadStorageItemsResp>(DatabaseRequestTypes.RequestReadStorageItems, ReadStorageItems);
        Register<UpdateStorageItemsReq, EmptyMessage>(DatabaseRequestTypes.RequestUpdateStorageItems, UpdateStorageItems);
        Register<EmptyMessage, EmptyMessage>(DatabaseRequestTypes.RequestDeleteAllReservedStorage, DeleteAllReservedStorage);
        Register<MailListReq, MailListResp>(DatabaseRequestTypes.RequestMailList, MailList);
        Register<UpdateReadMailStateReq, UpdateReadMailStateResp>(DatabaseRequestTypes.RequestUpdateReadMailState, UpdateReadMailState);
        Register<UpdateClaimMailItemsStateReq, UpdateClaimMailItemsStateResp>(DatabaseRequestTypes.RequestUpdateClaimMailItemsState, UpdateClaimMailItemsState);
        Register<UpdateDeleteMailStateReq, UpdateDeleteMailStateResp>(DatabaseRequestTypes.RequestUpdateDeleteMailState, UpdateDeleteMailState);
        Register<SendMailReq, SendMailResp>(DatabaseRequestTypes.RequestSendMail, SendMail);
        Register<GetMailReq, GetMailResp>(DatabaseRequestTypes.RequestGetMail, GetMail);
        Register<GetIdByCharacterNameReq, GetIdByCharacterNameResp>(DatabaseRequestTypes.RequestGetIdByCharacterName, GetIdByCharacterName);
        Register<GetUserIdByCharacterNameReq, GetUserIdByCharacterNameResp>(DatabaseRequestTypes.RequestGetUserIdByCharacterName, GetUserIdByCharacterName);
        Register<UpdateGuildMessageReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildMessage2, UpdateGuildMessage2);
        Register<UpdateGuildScoreReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildScore, UpdateGuildScore);
        Register<UpdateGuildOptionsReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildOptions, UpdateGuildOptions);
        Register<UpdateGuildAutoAcceptRequestsReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildAutoAcceptRequests, UpdateGuildAutoAcceptRequests);
        Register<UpdateGuildRankReq, GuildResp>(DatabaseRequestTypes.RequestUpdateGuildRank, UpdateGuildRank);
        Register<GetMailNotificationReq, GetMailNotificationResp>(DatabaseRequestTypes.RequestGetMailNotification, GetMailNotification);
        Register<GetUserUnbanTimeReq, GetUserUnbanTimeResp>(DatabaseRequestTypes.RequestGetUserUnbanTime, GetUserUnbanTime);
        Register<SetUserUnbanTimeByCharacterNameReq, EmptyMessage>(DatabaseRequestTypes.RequestSetUserUnbanTimeByCharacterName, SetUserUnbanTimeByCharacterName);
        Register<SetCharacterUnmuteTimeByNameReq, EmptyMessage>(DatabaseRequestTypes.RequestSetCharacterUnmuteTimeByName, SetCharacterUnmuteTimeByName);
        Register<GetSummonBuffsReq, GetSummonBuffsResp>(DatabaseRequestTypes.RequestGetSummonBuffs, GetSummonBuffs);
        Register<ValidateEmailVerificationReq, ValidateEmailVerificationResp>(DatabaseRequestTypes.RequestValidateEmailVerification, ValidateEmailVerification);
        Register<FindEmailReq, FindEmailResp>(DatabaseRequestTypes.RequestFindEmail, FindEmail);
        Register<GetFriendRequestNotificationReq, GetFriendRequestNotificationResp>(DatabaseRequestTypes.RequestGetFriendRequestNotification, GetFriendRequestNotification);
        Register<UpdateUserCountReq, EmptyMessage>(DatabaseRequestTypes.RequestUpdateUserCount, UpdateUserCount);
        Register<GetVipExpReq, VipExpResp>(DatabaseRequestTypes.RequestGetVipExp, GetVipExp);
        Register<ChangeVipExpReq, VipExpResp>(DatabaseRequestTypes.RequestChangeVipExp, ChangeVipExp);
        Register<CommonCharacterReq, GetUserDailyResp>(DatabaseRequestTypes.RequestGetUserDaily, GetUserDaily);
        Register<SetUserDailyReq, CommonResp>(DatabaseRequestTypes.RequestSetUserDaily, SetUserDaily);
        Register<ReadGuildReq, GuildHelpResp>(DatabaseRequestTypes.RequestReadGuildHelp, ReadGuildHelp);
        Register<UpdateGuildHelpReq, GuildHelpResp>(DatabaseRequestTypes.RequestUpdateGuildHelp, UpdateGuildHelp);
        Register<UpdateBuildHomeReq, UpdateBuildHomeResp>(DatabaseRequestTypes.RequestUpdateBuildHome, UpdateBuildHome);
        Register<CommonCharacterReq, UpdateBuildHomeResp>(DatabaseRequestTypes.RequestBuildHomeData, GetBuildHomeData);
        Register<FindGuildsReq, GuildListResp>(DatabaseRequestTypes.RequestFindGuilds, FindGuilds);
        Register<GuildApplicationReq, EmptyMessage>(DatabaseRequestTypes.RequestCreateGuildApplication, CreateGuildApplication);
        Register<GuildApplicationReq, EmptyMessage>(DatabaseRequestTypes.RequestDeleteGuildApplication, DeleteGuildApplication);
        Register<GuildApplicationReq, GuildResp>(DatabaseRequestTypes.RequestAcceptGuildApplication, AcceptGuildApplication);
        Register<ReadGuildReq, SocialCharactersResp>(DatabaseRequestTypes.RequestReadGuildApplications, ReadGuildApplications);
        this.InvokeInstanceDevExtMethods("RegisterMessages");
    }

    [DevExtMethods("RegisterMessages")]
    protected void DevExt_RegisterMessages()
    {
        Register<GetDailyTaskListReq, GetDailyTaskListResp>(DatabaseRequestTypes.RequestDailyTaskList, GetDailyTaskList);
        Register<GetDailyTaskClaimReq, GetDailyTaskClaimResp>(DatabaseRequestTypes.RequestDailyTaskClaim, ClaimDailyTask);
    }

    private void Register<TRequest, TResponse>(ushort type, RequestHandler<TRequest, TResponse> handler)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        Client.RegisterResponse<TRequest, TResponse>(type);
        Server.RegisterRequest(type, handler);
    }
}
