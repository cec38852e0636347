namespace Torvane;

public partial class FoodCraft : BaseItemCraft
{
}
