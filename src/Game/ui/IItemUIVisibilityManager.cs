namespace Torvane;

public partial interface IItemUIVisibilityManager
{
}
