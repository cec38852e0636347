namespace Torvane;

public partial class MountItem : BaseItem, IMountItem
{
}
