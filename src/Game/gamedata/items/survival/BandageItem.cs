namespace Torvane;

public partial class BandageItem : PotionItem
{
}
