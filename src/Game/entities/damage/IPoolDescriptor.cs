namespace Torvane;

public partial interface IPoolDescriptor
{
}
