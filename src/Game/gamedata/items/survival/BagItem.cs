namespace Torvane;

public partial class BagItem : PotionItem
{
}
