namespace Torvane;

public partial interface ISocketEnhancerItem : IItem
{
}
