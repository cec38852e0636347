namespace Torvane;

public partial class BoosterItem : PotionItem
{
}
