namespace Torvane;

public partial class GachaItem : BaseItem, IUsableItem
{
}
