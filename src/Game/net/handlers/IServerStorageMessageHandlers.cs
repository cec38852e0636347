namespace Torvane;

public partial interface IServerStorageMessageHandlers
{
}
