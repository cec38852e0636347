/*
 * Passes the answers of the cash shop on to whoever listens: what it offers, what packages there
 * are, and how a purchase went. Each method hands its three arguments to the event of its own
 * name, as other classes can subscribe to an event but not raise it.
 */
using Engine.Net;

namespace Torvane;

public static partial class ClientCashShopActions
{
    public static event ResponseCallback<ResponseCashShopInfoMessage>? onResponseCashShopInfo;
    public static event ResponseCallback<ResponseCashPackageInfoMessage>? onResponseCashPackageInfo;
    /// <summary>
    /// Items and packages are answered apart: a screen that sells both needs this event and
    /// onResponseCashPackageBuyValidation.
    /// </summary>
    public static event ResponseCallback<ResponseCashShopBuyMessage>? onResponseCashShopBuy;
    public static event ResponseCallback<ResponseCashPackageBuyValidationMessage>? onResponseCashPackageBuyValidation;

    public static void ResponseCashShopInfo(ResponseContext context, ResponseCode code, ResponseCashShopInfoMessage response) =>
        onResponseCashShopInfo.Raise(context, code, response);

    public static void ResponseCashPackageInfo(ResponseContext context, ResponseCode code, ResponseCashPackageInfoMessage response) =>
        onResponseCashPackageInfo.Raise(context, code, response);

    /// <summary>
    /// The code isn't looked at here, so a listener has to check it before it treats the purchase
    /// as done.
    /// </summary>
    public static void ResponseCashShopBuy(ResponseContext context, ResponseCode code, ResponseCashShopBuyMessage response) =>
        onResponseCashShopBuy.Raise(context, code, response);

    public static void ResponseCashPackageBuyValidation(ResponseContext context, ResponseCode code, ResponseCashPackageBuyValidationMessage response) =>
        onResponseCashPackageBuyValidation.Raise(context, code, response);
}
