namespace Torvane;

public partial interface IItemsContainerUIVisibilityManager
{
}
