namespace Torvane;

public partial class CashShopDatabase : Definition
{
}
