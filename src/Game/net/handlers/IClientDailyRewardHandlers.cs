/*
 * Declares the daily reward requests, whose answers go to an optional callback.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientDailyRewardHandlers
{
    bool RequestDailyRewardList(ResponseCallback<ResponseDailyRewardListMessage>? callback);

    bool RequestDailyRewardClaim(ClaimDailyRewardReq data, ResponseCallback<ClaimDailyRewardResp>? callback);

    /// <summary>
    /// Shares its answer type with RequestDailyRewardClaim, so a common callback can't tell them
    /// apart by type.
    /// </summary>
    bool RequestBuyPass(ResponseCallback<ClaimDailyRewardResp>? callback);
}
