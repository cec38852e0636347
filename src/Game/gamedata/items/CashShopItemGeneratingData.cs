/*
 * Carries the amount, cash price, gold price and onSale number of a cash shop entry.
 */
namespace Torvane;

public partial struct CashShopItemGeneratingData
{
    public int amount;
    public int sellPriceCash;
    public int sellPriceGold;
    public int onSale;
}
