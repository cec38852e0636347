namespace Torvane;

public partial class LiquidItem : PotionItem
{
}
