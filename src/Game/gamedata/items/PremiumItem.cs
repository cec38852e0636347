namespace Torvane;

public partial class PremiumItem : BaseItem, IPotionItem
{
}
