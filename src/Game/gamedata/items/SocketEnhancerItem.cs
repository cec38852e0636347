namespace Torvane;

public partial class SocketEnhancerItem : BaseItem, ISocketEnhancerItem
{
}
