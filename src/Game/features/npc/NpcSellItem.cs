namespace Torvane;

/// <summary>What a merchant offers, and what one piece costs.</summary>
public partial struct NpcSellItem
{
    public BaseItem item;
    public int sellPrice;
    public CurrencyAmount[] sellPrices;
}
