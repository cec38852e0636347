namespace Torvane;

public partial interface IServerStorageHandlers
{
}
