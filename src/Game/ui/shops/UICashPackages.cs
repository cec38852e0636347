/*
 * Lists the packages the server names and starts their purchase. Refresh asks for the ids, and
 * ResponseInfo has TakeInfo look them up among the known packages. Buy leads to ResponsePurchase,
 * which refreshes the list after a success.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Premium currency for real money.</summary>
public partial class UICashPackages : ShopList<CashPackage, UICashPackage, UICashPackageSelectionManager>
{
    public override void Refresh() => GameInstance.ClientCashShopHandlers?.RequestCashPackageInfo(ResponseInfo);

    public void Buy(string productId)
    {
        // Set before the purchase starts, so that even an immediate answer finds it. There is one
        // callback for the whole game, and each purchase replaces it.
        GameInstance.PurchaseCallback = ResponsePurchase;
        GameInstance.Singleton.Purchase(productId);
    }

    public void ResponsePurchase(bool success, string errorMessage)
    {
        // An error is shown even if the panel is gone by then; only the refresh needs it to exist.
        if (!success)
            UISceneGlobal.Singleton?.ShowMessageDialog(LanguageManager.GetText(UITextKeys.UI_LABEL_ERROR.ToString()), errorMessage);
        else if (this.Exists())
            Refresh();
    }

    protected virtual void ResponseInfo(ResponseContext requestHandler, ResponseCode responseCode, ResponseCashPackageInfoMessage response)
    {
        ClientCashShopActions.ResponseCashPackageInfo(requestHandler, responseCode, response);
        TakeInfo(responseCode, response.cash, response.cashPackageIds, GameInstance.CashPackages);
    }

    protected override void Fill(UICashPackage row, CashPackage record, int index)
    {
        row.uiCashPackages = this;
        base.Fill(row, record, index);
    }
}
