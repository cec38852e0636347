namespace Torvane;

public partial class RevivePotionItem : BaseItem, IPotionItem
{
}
