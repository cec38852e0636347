/*
 * Sends the cash shop's requests: two that fetch information and two that buy or validate a
 * purchase. Each passes its constant and message to the client's SendRequest and returns that
 * call's bool, while the reply goes to the callback. Manager must have been set by OnCreated.
 */
using Engine.Net;

namespace Torvane;

public partial class DefaultClientCashShopHandlers : ClientRequests, IClientCashShopHandlers
{
    /// <summary>
    /// There is nothing to ask beyond the request type itself, so an EmptyMessage fills the place
    /// of the data.
    /// </summary>
    public bool RequestCashShopInfo(ResponseCallback<ResponseCashShopInfoMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.CashShopInfo, default(EmptyMessage), callback);

    public bool RequestCashPackageInfo(ResponseCallback<ResponseCashPackageInfoMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.CashPackageInfo, default(EmptyMessage), callback);

    public bool RequestCashShopBuy(RequestCashShopBuyMessage data, ResponseCallback<ResponseCashShopBuyMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.CashShopBuy, data, callback);

    public bool RequestCashPackageBuyValidation(RequestCashPackageBuyValidationMessage data, ResponseCallback<ResponseCashPackageBuyValidationMessage>? callback) =>
        Manager.Client.SendRequest(GameNetworkingConsts.CashPackageBuyValidation, data, callback);
}
