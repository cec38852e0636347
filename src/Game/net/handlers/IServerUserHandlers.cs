namespace Torvane;

public partial interface IServerUserHandlers
{
}
