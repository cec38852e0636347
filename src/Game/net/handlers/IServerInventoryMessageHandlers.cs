namespace Torvane;

public partial interface IServerInventoryMessageHandlers
{
}
