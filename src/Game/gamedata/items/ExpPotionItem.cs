namespace Torvane;

public partial class ExpPotionItem : BaseItem, IPotionItem
{
}
