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
        for (var i = 0; i < filterCategories.Count; i++)
            filterCategories[i] = Clean(filterCategories[i]);
        return [.. list
            .Where(formula => formula.Exists() && formula.ItemCraft.CraftingItem is { } made && IsIn(filterCategories, formula, made) && IsUsable(made))
            .OrderByDescending(formula => formula.ItemCraft.CraftingItem!.SellPrice)];

        bool IsUsable(BaseItem made) =>
            maxLevel >= 1
            && made is IEquipmentItem equipment
            && made.IsEquipment()
            && equipment.Requirement.level <= maxLevel
            && equipment.Requirement.ClassIsAvailable(playerCharacter?.DataId ?? 0);
    }

    private static bool IsIn(List<string> categories, ItemCraftFormula formula, BaseItem made) =>
        categories.Count == 0
        || string.IsNullOrEmpty(formula.Category) && string.IsNullOrEmpty(made.Category)
        || categories.Contains(Clean(formula.Category))
        || categories.Contains(Clean(made.Category));

    private static string Clean(string? category) => (category ?? "").Trim().ToLowerInvariant();
}
