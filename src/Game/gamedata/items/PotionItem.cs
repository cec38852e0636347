namespace Torvane;

public partial class PotionItem : BaseItem, IPotionItem
{
}
