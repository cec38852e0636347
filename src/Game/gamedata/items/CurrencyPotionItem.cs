namespace Torvane;

public partial class CurrencyPotionItem : BaseItem, IPotionItem
{
}
