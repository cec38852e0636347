/*
 * Lists the bundles on sale and sends purchases to the server. A row calls Buy, and the answer
 * comes to ResponseBuy, which shows what was received and asks for the list again. That second
 * request also brings the new amount of cash, since TakeInfo writes both.
 */
using Brevant;
using Engine.Net;

namespace Torvane;

/// <summary>Bundles for premium currency or gold.</summary>
public partial class UICashShop : ShopList<CashShopItem, UICashShopItem, UICashShopSelectionManager>
{
    public UIRewarding? uiRewarding;

    public override void Refresh() => GameInstance.ClientCashShopHandlers?.RequestCashShopInfo(ResponseInfo);

    public void Buy(int dataId, CashShopItemCurrencyType currencyType, int amount) => GameInstance.ClientCashShopHandlers?.RequestCashShopBuy(
        new() { dataId = dataId, currencyType = currencyType, amount = amount }, ResponseBuy);

    protected virtual void ResponseInfo(ResponseContext requestHandler, ResponseCode responseCode, ResponseCashShopInfoMessage response)
    {
        ClientCashShopActions.ResponseCashShopInfo(requestHandler, responseCode, response);
        TakeInfo(responseCode, response.cash, response.cashShopItemIds, GameInstance.CashShopItems);
    }

    protected virtual void ResponseBuy(ResponseContext requestHandler, ResponseCode responseCode, ResponseCashShopBuyMessage response)
    {
        ClientCashShopActions.ResponseCashShopBuy(requestHandler, responseCode, response);
        // The answer may come after the panel has gone, and then there is nothing left to show it
        // in.
        if (responseCode != ResponseCode.Success || !this.Exists())
            return;
        CashQuestions.Tell(uiRewarding, new(0, response.rewardGold, 0, response.rewardItems), UITextKeys.UI_CASH_SHOP_ITEM_BOUGHT);
        Refresh();
    }

    public override void GenerateList()
    {
        // Where cash is of no use, bundles without a price in gold could not be bought, so they go
        // before the base class filters and shows the rest. They leave LoadedList itself and come
        // back only with the next answer from the server.
        if (!CashShopPopup.IsCashOfUse)
            LoadedList.RemoveAll(item => item.SellPriceGold <= 0);
        base.GenerateList();
    }

    protected override void Fill(UICashShopItem row, CashShopItem record, int index)
    {
        // The owner is set before the base class fills the row, so the row has its shop by the
        // time it gets its record.
        row.uiCashShop = this;
        base.Fill(row, record, index);
    }
}
