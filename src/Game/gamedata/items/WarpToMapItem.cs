namespace Torvane;

public partial class WarpToMapItem : BaseItem, IUsableItem
{
}
