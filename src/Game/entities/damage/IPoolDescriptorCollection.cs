namespace Torvane;

public partial interface IPoolDescriptorCollection
{
}
