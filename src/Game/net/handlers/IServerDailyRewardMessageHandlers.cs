/*
 * Answers requests for the daily rewards; the requests are empty, so the player is known only by
 * the context.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerDailyRewardMessageHandlers
{
    Task HandleRequestDailyRewardList(RequestContext context, EmptyMessage request, RequestAnswer<ResponseDailyRewardListMessage> answer);

    Task HandleRequestDailyRewardClaim(RequestContext context, EmptyMessage request, RequestAnswer<ClaimDailyRewardResp> answer);

    /// <summary>
    /// Shares its response type with HandleRequestDailyRewardClaim, so a change to it touches both.
    /// </summary>
    Task HandleRequestDailyRewardBuyPass(RequestContext context, EmptyMessage request, RequestAnswer<ClaimDailyRewardResp> answer);
}
