using Engine.Net;

namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    [DevExtMethods("RegisterMessages")]
    protected void DevExt_RegisterMessages()
    {
        Register<RequestPartyLeaderIdMessage, ResponsePartyLeaderIdMessage>(GameNetworkingConsts.PartyLeaderId, Sender.IsPlayer, HandleRequestPartyLeaderId);
        if (ServerDailyRewardMessageHandlers is not { } rewards)
            return;
        Register<EmptyMessage, ResponseDailyRewardListMessage>(GameNetworkingConsts.DailyRewardList, Sender.IsPlayer, rewards.HandleRequestDailyRewardList);
        Register<EmptyMessage, ClaimDailyRewardResp>(GameNetworkingConsts.DailyRewardClaim, Sender.IsPlayer, rewards.HandleRequestDailyRewardClaim);
        Register<EmptyMessage, ClaimDailyRewardResp>(GameNetworkingConsts.DailyRewardBuyPass, Sender.IsPlayer, rewards.HandleRequestDailyRewardBuyPass);
    }

    protected Task HandleRequestPartyLeaderId(
        RequestContext context, RequestPartyLeaderIdMessage request, RequestAnswer<ResponsePartyLeaderIdMessage> answer)
    {
        var users = GameInstance.ServerUserHandlers;
        if (users?.TryGetPlayerCharacter<BasePlayerCharacterEntity>(context.ConnectionId, out var character) != true)
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_NOT_LOGGED_IN });
        else if (ServerPartyHandlers?.TryGetParty(character!.PartyId, out var party) != true)
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_PARTY_NOT_FOUND });
        else if (!users.TryGetPlayerCharacterById<BasePlayerCharacterEntity>(party!.leaderId, out var leader))
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_USER_NOT_FOUND });
        else
            answer(ResponseCode.Success, new()
            {
                leaderId = leader.DataId,
                leaderObjectId = leader.ObjectId,
                leaderTargetObjectId = leader.GetTargetEntity().GetObjectId(),
            });
        return Task.CompletedTask;
    }
}
