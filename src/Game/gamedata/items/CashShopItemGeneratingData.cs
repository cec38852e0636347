namespace Torvane;

public partial struct CashShopItemGeneratingData
{
}
