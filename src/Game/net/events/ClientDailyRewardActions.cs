/*
 * Passes the answers about daily rewards and the pass on to whoever listens, through RaiseQuietly
 * and not Raise as for the bank or the shop.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientDailyRewardActions
{
    public static event ResponseCallback<ResponseDailyRewardListMessage>? onResponseDailyRewardList;
    public static event ResponseCallback<ClaimDailyRewardResp>? onResponseDailyRewardClaim;
    /// <summary>
    /// Has the same message type as onResponseDailyRewardClaim, so the compiler won't notice a
    /// handler that is put on the wrong one.
    /// </summary>
    public static event ResponseCallback<ClaimDailyRewardResp>? onResponseBuyPass;

    public static void ResponseDailyRewardList(ResponseContext context, ResponseCode code, ResponseDailyRewardListMessage response) =>
        onResponseDailyRewardList.RaiseQuietly(context, code, response);

    public static void ResponseDailyRewardClaim(ResponseContext context, ResponseCode code, ClaimDailyRewardResp response) =>
        onResponseDailyRewardClaim.RaiseQuietly(context, code, response);

    public static void ResponseBuyPass(ResponseContext context, ResponseCode code, ClaimDailyRewardResp response) =>
        onResponseBuyPass.RaiseQuietly(context, code, response);
}
