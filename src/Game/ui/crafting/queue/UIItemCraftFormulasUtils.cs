/*
 * Narrows craft formulas to equipment that a character can wear: the category filter is prepared
 * first, then a formula must exist, make an item, match a category and pass the level and class
 * test.
 */
namespace Torvane;

public static partial class UIItemCraftFormulasUtils
{
    /// <summary>What a character of that level and class may wear, the most valuable first.</summary>
    public static List<ItemCraftFormula> GetFilteredList(
        List<ItemCraftFormula> list,
        List<string> filterCategories,
        int maxLevel,
        PlayerCharacter? playerCharacter
    )
    {
        CategoryFilter.Prepare(filterCategories);
        return [.. list
            .Where(formula => formula.Exists() && formula.ItemCraft.CraftingItem is { } made && IsIn(filterCategories, formula, made) && IsUsable(made))
            .OrderByDescending(formula => formula.ItemCraft.CraftingItem!.SellPrice)];

        // A maxLevel below 1 leaves the list empty. Without a character the class is asked for as
        // id 0.
        bool IsUsable(BaseItem made) =>
            maxLevel >= 1
            && made is IEquipmentItem equipment
            && made.IsEquipment()
            && equipment.Requirement.level <= maxLevel
            && equipment.Requirement.ClassIsAvailable(playerCharacter?.DataId ?? 0);
    }

    /// <summary>
    /// One match is enough, the formula's or the item's. If both categories are empty, the filter
    /// isn't asked.
    /// </summary>
    private static bool IsIn(List<string> categories, ItemCraftFormula formula, BaseItem made) =>
        string.IsNullOrEmpty(formula.Category) && string.IsNullOrEmpty(made.Category)
        || categories.Allows(formula.Category)
        || categories.Allows(made.Category);
}
