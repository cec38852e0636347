/*
 * Ties an item to a single price and to amounts of currencies; in a default value the array is
 * null.
 */
namespace Torvane;

public partial struct NpcSellItem
{
    public BaseItem item;
    public int sellPrice;
    public CurrencyAmount[] sellPrices;
}
