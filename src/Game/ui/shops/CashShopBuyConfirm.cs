namespace Torvane;

/// <summary>Asks before an entry of the shop is bought.</summary>
public partial class CashShopBuyConfirm : Component
{
    public UICashShopItem? uiCashShopItem;

    public void OnClickBuyItem() => CashQuestions.ConfirmPurchase(() => uiCashShopItem?.OnClickBuy());

    protected override void OnCreated() => uiCashShopItem ??= Get<UICashShopItem>();
}
