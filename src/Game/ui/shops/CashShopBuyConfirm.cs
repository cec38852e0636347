namespace Torvane;

/// <summary>Asks before an entry of the shop is bought.</summary>
public partial class CashShopBuyConfirm : Component
{
    public UICashShopItem? uiCashShopItem;

    // The list may come anew while the question stands.
    public void OnClickBuyItem()
    {
        if (uiCashShopItem is not { Data: var item, BuyAmount: var amount } entry)
            return;
        CashQuestions.ConfirmPurchase(() => entry.BuyWithCash(item, amount));
    }

    protected override void OnCreated() => uiCashShopItem ??= Get<UICashShopItem>();
}
