namespace Torvane;

public partial class PoolDescriptor : Component, IPoolDescriptor
{
}
