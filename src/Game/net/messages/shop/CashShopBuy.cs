/*
 * Asks to buy an amount of a cash shop item with the chosen currency; the reply carries an item id
 * and the gold and items received.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestCashShopBuyMessage : INetRecord
{
    public int dataId;
    public CashShopItemCurrencyType currencyType;
    public int amount;
}

public partial class ResponseCashShopBuyMessage : ResponseMessageWithData
{
    public int dataId;
    public int rewardGold;
    public List<RewardedItem> rewardItems = [];
}
