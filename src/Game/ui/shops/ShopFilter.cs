/*
 * Readies the category filter, then keeps the entries that exist and whose category it allows.
 */
using Torvane;

internal static class ShopFilter
{
    public static List<T> Keep<T>(List<T> list, List<string> filterCategories) where T : BaseGameData
    {
        CategoryFilter.Prepare(filterCategories);
        // The result is a new list, so the caller's loaded one stays whole and can be filtered
        // again.
        return [.. list.Where(item => item.Exists() && filterCategories.Allows(item.category))];
    }
}
