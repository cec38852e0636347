/*
 * Asks the server for the daily reward list, a claim or the pass, with an EmptyMessage as payload
 * in each case, so the message type alone tells the three apart.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientDailyRewardHandlers : ClientRequests, IClientDailyRewardHandlers
{
    public bool RequestDailyRewardList(ResponseCallback<ResponseDailyRewardListMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DailyRewardList, default(EmptyMessage), callback);

    /// <summary>What is asked for doesn't travel: the server gives what the day gives.</summary>
    public bool RequestDailyRewardClaim(ClaimDailyRewardReq data, ResponseCallback<ClaimDailyRewardResp>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DailyRewardClaim, default(EmptyMessage), callback);

    /// <summary>
    /// Answers with the same ClaimDailyRewardResp as a claim, so one callback can serve both
    /// requests.
    /// </summary>
    public bool RequestBuyPass(ResponseCallback<ClaimDailyRewardResp>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.DailyRewardBuyPass, default(EmptyMessage), callback);
}
