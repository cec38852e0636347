namespace Torvane;

public partial class FoodCraftFormula : BaseItemCraftFormula<FoodCraft>
{
}
