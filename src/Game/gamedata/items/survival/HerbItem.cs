namespace Torvane;

public partial class HerbItem : PotionItem
{
}
