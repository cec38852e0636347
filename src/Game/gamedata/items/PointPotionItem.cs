namespace Torvane;

public partial class PointPotionItem : BaseItem, IUsableItem
{
}
