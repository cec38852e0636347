namespace Torvane;

public partial class CraftItem : BaseItem, IUsableItem
{
}
