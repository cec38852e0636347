namespace Torvane;

public partial class FoodItem : PotionItem
{
}
