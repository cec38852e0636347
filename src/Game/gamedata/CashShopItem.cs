namespace Torvane;

public partial class CashShopItem : BaseGameData
{
}
