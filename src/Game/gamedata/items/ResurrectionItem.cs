namespace Torvane;

public partial class ResurrectionItem : BaseItem, IPotionItem
{
}
