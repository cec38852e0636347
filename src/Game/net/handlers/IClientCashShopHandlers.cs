/*
 * Declares the requests for the cash shop and its packages, with answers going to an optional
 * callback.
 */
using Engine.Net;

namespace Torvane;

public partial interface IClientCashShopHandlers
{
    bool RequestCashShopInfo(ResponseCallback<ResponseCashShopInfoMessage>? callback);

    bool RequestCashPackageInfo(ResponseCallback<ResponseCashPackageInfoMessage>? callback);

    bool RequestCashShopBuy(RequestCashShopBuyMessage data, ResponseCallback<ResponseCashShopBuyMessage>? callback);

    /// <summary>
    /// Packages are bought by way of a validation request, unlike the shop's items, which
    /// RequestCashShopBuy asks for directly.
    /// </summary>
    bool RequestCashPackageBuyValidation(RequestCashPackageBuyValidationMessage data, ResponseCallback<ResponseCashPackageBuyValidationMessage>? callback);
}
