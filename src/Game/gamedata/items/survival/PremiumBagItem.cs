namespace Torvane;

public partial class PremiumBagItem : PremiumItem
{
}
