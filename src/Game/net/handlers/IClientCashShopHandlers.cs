namespace Torvane;

public partial interface IClientCashShopHandlers
{
}
