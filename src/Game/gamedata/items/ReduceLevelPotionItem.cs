namespace Torvane;

public partial class ReduceLevelPotionItem : BaseItem, IPotionItem
{
}
