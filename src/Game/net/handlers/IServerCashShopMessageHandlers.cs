/*
 * Answers what the cash shop offers and handles buying from it, with replies going through answer.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerCashShopMessageHandlers
{
    Task HandleRequestCashShopInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCashShopInfoMessage> answer);

    Task HandleRequestCashPackageInfo(RequestContext context, EmptyMessage request, RequestAnswer<ResponseCashPackageInfoMessage> answer);

    Task HandleRequestCashShopBuy(RequestContext context, RequestCashShopBuyMessage request, RequestAnswer<ResponseCashShopBuyMessage> answer);

    /// <summary>
    /// Packages are validated by this request, while shop items have HandleRequestCashShopBuy; the
    /// two use different message types.
    /// </summary>
    Task HandleRequestCashPackageBuyValidation(RequestContext context, RequestCashPackageBuyValidationMessage request, RequestAnswer<ResponseCashPackageBuyValidationMessage> answer);
}
