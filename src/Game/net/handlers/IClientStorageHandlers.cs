namespace Torvane;

public partial interface IClientStorageHandlers
{
}
