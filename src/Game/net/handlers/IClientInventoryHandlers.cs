namespace Torvane;

public partial interface IClientInventoryHandlers
{
}
