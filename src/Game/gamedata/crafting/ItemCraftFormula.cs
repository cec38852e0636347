/*
 * Lets the recipe of a formula be replaced; the object is kept, not copied.
 */
namespace Torvane;

public partial class ItemCraftFormula : BaseItemCraftFormula<ItemCraft>
{
    public void SetItemCraft(ItemCraft newItemCraft) => itemCraft = newItemCraft;
}
