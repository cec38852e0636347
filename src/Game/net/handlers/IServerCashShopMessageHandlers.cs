namespace Torvane;

public partial interface IServerCashShopMessageHandlers
{
}
