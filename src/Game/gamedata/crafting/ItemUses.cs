namespace Torvane;

/// <summary>What an item is good for. Recipes know it; items only repeat it, so that nobody writes it twice.</summary>
internal static class ItemUses
{
    /// <summary>Items keep what they say already.</summary>
    public static void Tell(IReadOnlyCollection<BaseCraftFormula> formulas, IEnumerable<BaseItem> items)
    {
        foreach (var item in items)
            item.listCanCraftItemId = [.. item.listCanCraftItemId.Union(FindMade(item, formulas).Select(made => made.Id))];
    }

    /// <summary>A bundle is good for whatever the things in it are.</summary>
    public static void Tell(IEnumerable<CashShopItem> bundles)
    {
        foreach (var bundle in bundles)
            bundle.listCanCraftItemId =
                [.. bundle.listCanCraftItemId.Union(bundle.receiveItems.SelectMany(entry => entry.item?.listCanCraftItemId ?? []))];
    }

    public static IEnumerable<BaseItem> FindMade(BaseItem item, IEnumerable<BaseCraftFormula> formulas) =>
        formulas.Select(formula => formula.ItemCraft).Where(craft => Needs(craft, item)).SelectMany(craft => craft.AllResults);

    private static bool Needs(BaseItemCraft craft, BaseItem item) =>
        Array.Exists(craft.requireItems, need => need.item == item)
        || item is WoodItem { tier: > 0 } && craft is ItemCraft { requireWoodAmount: > 0 };
}
