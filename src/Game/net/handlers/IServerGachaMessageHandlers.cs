namespace Torvane;

public partial interface IServerGachaMessageHandlers
{
}
