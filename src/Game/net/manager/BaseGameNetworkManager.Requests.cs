using Engine.Net;

namespace Torvane;

// Each request with its record, the record of its answer, and who answers. What nobody answers stays unknown.
public abstract partial class BaseGameNetworkManager
{
    private void RegisterRequests()
    {
        if (ServerCashShopMessageHandlers is { } cashShop)
            Register(cashShop);
        if (ServerMailMessageHandlers is { } mail)
            Register(mail);
        if (ServerStorageMessageHandlers is { } storage)
            Register(storage);
        if (ServerCharacterMessageHandlers is { } character)
            Register(character);
        if (ServerInventoryMessageHandlers is { } inventory)
            Register(inventory);
        if (ServerPartyMessageHandlers is { } party)
            Register(party);
        if (ServerGuildMessageHandlers is { } guild)
            Register(guild);
        if (ServerGachaMessageHandlers is { } gacha)
            Register(gacha);
        if (ServerFriendMessageHandlers is { } friend)
            Register(friend);
        if (ServerBankMessageHandlers is { } bank)
            Register(bank);
        if (ServerOnlineCharacterMessageHandlers is { } onlineCharacter)
            Register(onlineCharacter);
    }

    private void Register<TRequest, TResponse>(ushort type, RequestHandler<TRequest, TResponse> handler)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        Client.RegisterResponse<TRequest, TResponse>(type);
        Server.RegisterRequest(type, handler);
    }

    private void Register(IServerCashShopMessageHandlers handlers)
    {
        Register<EmptyMessage, ResponseCashShopInfoMessage>(GameNetworkingConsts.CashShopInfo, handlers.HandleRequestCashShopInfo);
        Register<EmptyMessage, ResponseCashPackageInfoMessage>(GameNetworkingConsts.CashPackageInfo, handlers.HandleRequestCashPackageInfo);
        Register<RequestCashShopBuyMessage, ResponseCashShopBuyMessage>(GameNetworkingConsts.CashShopBuy, handlers.HandleRequestCashShopBuy);
        Register<RequestCashPackageBuyValidationMessage, ResponseCashPackageBuyValidationMessage>(GameNetworkingConsts.CashPackageBuyValidation, handlers.HandleRequestCashPackageBuyValidation);
    }

    private void Register(IServerMailMessageHandlers handlers)
    {
        Register<RequestMailListMessage, ResponseMailListMessage>(GameNetworkingConsts.MailList, handlers.HandleRequestMailList);
        Register<RequestReadMailMessage, ResponseReadMailMessage>(GameNetworkingConsts.ReadMail, handlers.HandleRequestReadMail);
        Register<RequestClaimMailItemsMessage, ResponseClaimMailItemsMessage>(GameNetworkingConsts.ClaimMailItems, handlers.HandleRequestClaimMailItems);
        Register<RequestDeleteMailMessage, ResponseDeleteMailMessage>(GameNetworkingConsts.DeleteMail, handlers.HandleRequestDeleteMail);
        Register<RequestSendMailMessage, ResponseSendMailMessage>(GameNetworkingConsts.SendMail, handlers.HandleRequestSendMail);
        Register<EmptyMessage, ResponseMailNotificationMessage>(GameNetworkingConsts.MailNotification, handlers.HandleRequestMailNotification);
        Register<EmptyMessage, ResponseClaimAllMailsItemsMessage>(GameNetworkingConsts.ClaimAllMailsItems, handlers.HandleRequestClaimAllMailsItems);
        Register<EmptyMessage, ResponseDeleteAllMailsMessage>(GameNetworkingConsts.DeleteAllMails, handlers.HandleRequestDeleteAllMails);
    }

    private void Register(IServerStorageMessageHandlers handlers)
    {
        Register<RequestOpenStorageMessage, ResponseOpenStorageMessage>(GameNetworkingConsts.OpenStorage, handlers.HandleRequestOpenStorage);
        Register<EmptyMessage, ResponseCloseStorageMessage>(GameNetworkingConsts.CloseStorage, handlers.HandleRequestCloseStorage);
        Register<RequestMoveItemFromStorageMessage, ResponseMoveItemFromStorageMessage>(GameNetworkingConsts.MoveItemFromStorage, handlers.HandleRequestMoveItemFromStorage);
        Register<RequestMoveItemToStorageMessage, ResponseMoveItemToStorageMessage>(GameNetworkingConsts.MoveItemToStorage, handlers.HandleRequestMoveItemToStorage);
        Register<RequestSwapOrMergeStorageItemMessage, ResponseSwapOrMergeStorageItemMessage>(GameNetworkingConsts.SwapOrMergeStorageItem, handlers.HandleRequestSwapOrMergeStorageItem);
    }

    private void Register(IServerCharacterMessageHandlers handlers)
    {
        Register<RequestIncreaseAttributeAmountMessage, ResponseIncreaseAttributeAmountMessage>(GameNetworkingConsts.IncreaseAttributeAmount, handlers.HandleRequestIncreaseAttributeAmount);
        Register<RequestIncreaseSkillLevelMessage, ResponseIncreaseSkillLevelMessage>(GameNetworkingConsts.IncreaseSkillLevel, handlers.HandleRequestIncreaseSkillLevel);
        Register<RequestRespawnMessage, ResponseRespawnMessage>(GameNetworkingConsts.Respawn, handlers.HandleRequestRespawn);
        Register<EmptyMessage, ResponseAvailableIconsMessage>(GameNetworkingConsts.AvailableIcons, handlers.HandleRequestAvailableIcons);
        Register<EmptyMessage, ResponseAvailableFramesMessage>(GameNetworkingConsts.AvailableFrames, handlers.HandleRequestAvailableFrames);
        Register<EmptyMessage, ResponseAvailableTitlesMessage>(GameNetworkingConsts.AvailableTitles, handlers.HandleRequestAvailableTitles);
        Register<RequestSetIconMessage, ResponseSetIconMessage>(GameNetworkingConsts.SetIcon, handlers.HandleRequestSetIcon);
        Register<RequestSetFrameMessage, ResponseSetFrameMessage>(GameNetworkingConsts.SetFrame, handlers.HandleRequestSetFrame);
        Register<RequestSetTitleMessage, ResponseSetTitleMessage>(GameNetworkingConsts.SetTitle, handlers.HandleRequestSetTitle);
    }

    private void Register(IServerInventoryMessageHandlers handlers)
    {
        Register<RequestSwapOrMergeItemMessage, ResponseSwapOrMergeItemMessage>(GameNetworkingConsts.SwapOrMergeItem, handlers.HandleRequestSwapOrMergeItem);
        Register<RequestEquipWeaponMessage, ResponseEquipWeaponMessage>(GameNetworkingConsts.EquipWeapon, handlers.HandleRequestEquipWeapon);
        Register<RequestEquipArmorMessage, ResponseEquipArmorMessage>(GameNetworkingConsts.EquipArmor, handlers.HandleRequestEquipArmor);
        Register<RequestUnEquipWeaponMessage, ResponseUnEquipWeaponMessage>(GameNetworkingConsts.UnEquipWeapon, handlers.HandleRequestUnEquipWeapon);
        Register<RequestUnEquipArmorMessage, ResponseUnEquipArmorMessage>(GameNetworkingConsts.UnEquipArmor, handlers.HandleRequestUnEquipArmor);
        Register<RequestSwitchEquipWeaponSetMessage, ResponseSwitchEquipWeaponSetMessage>(GameNetworkingConsts.SwitchEquipWeaponSet, handlers.HandleRequestSwitchEquipWeaponSet);
        Register<RequestDismantleItemMessage, ResponseDismantleItemMessage>(GameNetworkingConsts.DismantleItem, handlers.HandleRequestDismantleItem);
        Register<RequestDismantleItemsMessage, ResponseDismantleItemsMessage>(GameNetworkingConsts.DismantleItems, handlers.HandleRequestDismantleItems);
        Register<RequestEnhanceSocketItemMessage, ResponseEnhanceSocketItemMessage>(GameNetworkingConsts.EnhanceSocketItem, handlers.HandleRequestEnhanceSocketItem);
        Register<RequestRefineItemMessage, ResponseRefineItemMessage>(GameNetworkingConsts.RefineItem, handlers.HandleRequestRefineItem);
        Register<RequestReforgeItemMessage, ResponseReforgeItemMessage>(GameNetworkingConsts.ReforgeItem, handlers.HandleRequestReforgeItem);
        Register<RequestRemoveEnhancerFromItemMessage, ResponseRemoveEnhancerFromItemMessage>(GameNetworkingConsts.RemoveEnhancerFromItem, handlers.HandleRequestRemoveEnhancerFromItem);
        Register<RequestRemoveEnhancerFromItemMessage, ResponseRemoveEnhancerFromItemMessage>(GameNetworkingConsts.DestroyEnhancer, handlers.HandleRequestDestroyEnhancerFromItem);
        Register<RequestRepairItemMessage, ResponseRepairItemMessage>(GameNetworkingConsts.RepairItem, handlers.HandleRequestRepairItem);
        Register<EmptyMessage, ResponseRepairEquipItemsMessage>(GameNetworkingConsts.RepairEquipItems, handlers.HandleRequestRepairEquipItems);
        Register<RequestSellItemMessage, ResponseSellItemMessage>(GameNetworkingConsts.SellItem, handlers.HandleRequestSellItem);
        Register<RequestSellItemsMessage, ResponseSellItemsMessage>(GameNetworkingConsts.SellItems, handlers.HandleRequestSellItems);
        Register<RequestSortItemsMessage, ResponseSortItemsMessage>(GameNetworkingConsts.SortItems, handlers.HandleRequestSortItems);
        Register<RequestEmptyMessage, ResponseCommonMessage>(GameNetworkingConsts.CraftLiquidFromWaterSource, handlers.HandleRequestCraftLiquidFromWaterSource);
    }

    private void Register(IServerPartyMessageHandlers handlers)
    {
        Register<RequestCreatePartyMessage, ResponseCreatePartyMessage>(GameNetworkingConsts.CreateParty, handlers.HandleRequestCreateParty);
        Register<RequestChangePartyLeaderMessage, ResponseChangePartyLeaderMessage>(GameNetworkingConsts.ChangePartyLeader, handlers.HandleRequestChangePartyLeader);
        Register<RequestChangePartySettingMessage, ResponseChangePartySettingMessage>(GameNetworkingConsts.ChangePartySetting, handlers.HandleRequestChangePartySetting);
        Register<RequestSendPartyInvitationMessage, ResponseSendPartyInvitationMessage>(GameNetworkingConsts.SendPartyInvitation, handlers.HandleRequestSendPartyInvitation);
        Register<RequestAcceptPartyInvitationMessage, ResponseAcceptPartyInvitationMessage>(GameNetworkingConsts.AcceptPartyInvitation, handlers.HandleRequestAcceptPartyInvitation);
        Register<RequestDeclinePartyInvitationMessage, ResponseDeclinePartyInvitationMessage>(GameNetworkingConsts.DeclinePartyInvitation, handlers.HandleRequestDeclinePartyInvitation);
        Register<RequestKickMemberFromPartyMessage, ResponseKickMemberFromPartyMessage>(GameNetworkingConsts.KickMemberFromParty, handlers.HandleRequestKickMemberFromParty);
        Register<EmptyMessage, ResponseLeavePartyMessage>(GameNetworkingConsts.LeaveParty, handlers.HandleRequestLeaveParty);
    }

    private void Register(IServerGuildMessageHandlers handlers)
    {
        Register<RequestCreateGuildMessage, ResponseCreateGuildMessage>(GameNetworkingConsts.CreateGuild, handlers.HandleRequestCreateGuild);
        Register<RequestChangeGuildLeaderMessage, ResponseChangeGuildLeaderMessage>(GameNetworkingConsts.ChangeGuildLeader, handlers.HandleRequestChangeGuildLeader);
        Register<RequestChangeGuildMessageMessage, ResponseChangeGuildMessageMessage>(GameNetworkingConsts.ChangeGuildMessage, handlers.HandleRequestChangeGuildMessage);
        Register<RequestChangeGuildMessageMessage, ResponseChangeGuildMessageMessage>(GameNetworkingConsts.ChangeGuildMessage2, handlers.HandleRequestChangeGuildMessage2);
        Register<RequestChangeGuildOptionsMessage, ResponseChangeGuildOptionsMessage>(GameNetworkingConsts.ChangeGuildOptions, handlers.HandleRequestChangeGuildOptions);
        Register<RequestChangeGuildAutoAcceptRequestsMessage, ResponseChangeGuildAutoAcceptRequestsMessage>(GameNetworkingConsts.ChangeGuildAutoAcceptRequests, handlers.HandleRequestChangeGuildAutoAcceptRequests);
        Register<RequestChangeGuildRoleMessage, ResponseChangeGuildRoleMessage>(GameNetworkingConsts.ChangeGuildRole, handlers.HandleRequestChangeGuildRole);
        Register<RequestChangeMemberGuildRoleMessage, ResponseChangeMemberGuildRoleMessage>(GameNetworkingConsts.ChangeMemberGuildRole, handlers.HandleRequestChangeMemberGuildRole);
        Register<RequestSendGuildInvitationMessage, ResponseSendGuildInvitationMessage>(GameNetworkingConsts.SendGuildInvitation, handlers.HandleRequestSendGuildInvitation);
        Register<RequestAcceptGuildInvitationMessage, ResponseAcceptGuildInvitationMessage>(GameNetworkingConsts.AcceptGuildInvitation, handlers.HandleRequestAcceptGuildInvitation);
        Register<RequestDeclineGuildInvitationMessage, ResponseDeclineGuildInvitationMessage>(GameNetworkingConsts.DeclineGuildInvitation, handlers.HandleRequestDeclineGuildInvitation);
        Register<RequestKickMemberFromGuildMessage, ResponseKickMemberFromGuildMessage>(GameNetworkingConsts.KickMemberFromGuild, handlers.HandleRequestKickMemberFromGuild);
        Register<EmptyMessage, ResponseLeaveGuildMessage>(GameNetworkingConsts.LeaveGuild, handlers.HandleRequestLeaveGuild);
        Register<RequestIncreaseGuildSkillLevelMessage, ResponseIncreaseGuildSkillLevelMessage>(GameNetworkingConsts.IncreaseGuildSkillLevel, handlers.HandleRequestIncreaseGuildSkillLevel);
        Register<RequestSendGuildRequestMessage, ResponseSendGuildRequestMessage>(GameNetworkingConsts.SendGuildRequest, handlers.HandleRequestSendGuildRequest);
        Register<RequestAcceptGuildRequestMessage, ResponseAcceptGuildRequestMessage>(GameNetworkingConsts.AcceptGuildRequest, handlers.HandleRequestAcceptGuildRequest);
        Register<RequestDeclineGuildRequestMessage, ResponseDeclineGuildRequestMessage>(GameNetworkingConsts.DeclineGuildRequest, handlers.HandleRequestDeclineGuildRequest);
        Register<EmptyMessage, ResponseGetGuildRequestsMessage>(GameNetworkingConsts.GetGuildRequests, handlers.HandleRequestGetGuildRequests);
        Register<RequestFindGuildsMessage, ResponseFindGuildsMessage>(GameNetworkingConsts.FindGuilds, handlers.HandleRequestFindGuilds);
        Register<RequestGetGuildInfoMessage, ResponseGetGuildInfoMessage>(GameNetworkingConsts.GetGuildInfo, handlers.HandleRequestGetGuildInfo);
        Register<EmptyMessage, ResponseGuildRequestNotificationMessage>(GameNetworkingConsts.GuildRequestNotification, handlers.HandleRequestGuildRequestNotification);
    }

    private void Register(IServerGachaMessageHandlers handlers)
    {
        Register<EmptyMessage, ResponseGachaInfoMessage>(GameNetworkingConsts.GachaInfo, handlers.HandleRequestGachaInfo);
        Register<RequestOpenGachaMessage, ResponseOpenGachaMessage>(GameNetworkingConsts.OpenGacha, handlers.HandleRequestOpenGacha);
    }

    private void Register(IServerFriendMessageHandlers handlers)
    {
        Register<RequestFindCharactersMessage, ResponseSocialCharacterListMessage>(GameNetworkingConsts.FindCharacters, handlers.HandleRequestFindCharacters);
        Register<EmptyMessage, ResponseGetFriendsMessage>(GameNetworkingConsts.GetFriends, handlers.HandleRequestGetFriends);
        Register<RequestAddFriendMessage, ResponseAddFriendMessage>(GameNetworkingConsts.AddFriend, handlers.HandleRequestAddFriend);
        Register<RequestRemoveFriendMessage, ResponseRemoveFriendMessage>(GameNetworkingConsts.RemoveFriend, handlers.HandleRequestRemoveFriend);
        Register<RequestSendFriendRequestMessage, ResponseSendFriendRequestMessage>(GameNetworkingConsts.SendFriendRequest, handlers.HandleRequestSendFriendRequest);
        Register<RequestAcceptFriendRequestMessage, ResponseAcceptFriendRequestMessage>(GameNetworkingConsts.AcceptFriendRequest, handlers.HandleRequestAcceptFriendRequest);
        Register<RequestDeclineFriendRequestMessage, ResponseDeclineFriendRequestMessage>(GameNetworkingConsts.DeclineFriendRequest, handlers.HandleRequestDeclineFriendRequest);
        Register<EmptyMessage, ResponseGetFriendRequestsMessage>(GameNetworkingConsts.GetFriendRequests, handlers.HandleRequestGetFriendRequests);
        Register<EmptyMessage, ResponseFriendRequestNotificationMessage>(GameNetworkingConsts.FriendRequestNotification, handlers.HandleRequestFriendRequestNotification);
    }

    private void Register(IServerBankMessageHandlers handlers)
    {
        Register<RequestDepositUserGoldMessage, ResponseDepositUserGoldMessage>(GameNetworkingConsts.DepositUserGold, handlers.HandleRequestDepositUserGold);
        Register<RequestWithdrawUserGoldMessage, ResponseWithdrawUserGoldMessage>(GameNetworkingConsts.WithdrawUserGold, handlers.HandleRequestWithdrawUserGold);
        Register<RequestDepositGuildGoldMessage, ResponseDepositGuildGoldMessage>(GameNetworkingConsts.DepositGuildGold, handlers.HandleRequestDepositGuildGold);
        Register<RequestWithdrawGuildGoldMessage, ResponseWithdrawGuildGoldMessage>(GameNetworkingConsts.WithdrawGuildGold, handlers.HandleRequestWithdrawGuildGold);
    }

    private void Register(IServerOnlineCharacterMessageHandlers handlers)
    {
        Register<RequestGetOnlineCharacterDataMessage, ResponseGetOnlineCharacterDataMessage>(GameNetworkingConsts.GetOnlineCharacterData, handlers.HandleRequestGetOnlineCharacterData);
    }
}
