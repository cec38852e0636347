namespace Torvane;

public partial class ItemCraftFormula : BaseItemCraftFormula<ItemCraft>
{
}
