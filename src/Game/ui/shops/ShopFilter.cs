using Torvane;

internal static class ShopFilter
{
    /// <summary>Capitals and blanks around a category make no difference.</summary>
    public static List<T> Keep<T>(List<T> list, List<string> filterCategories) where T : BaseGameData
    {
        for (var i = 0; i < filterCategories.Count; i++)
            filterCategories[i] = filterCategories[i].Trim().ToLowerInvariant();
        return [.. list.Where(item => item.Exists() && (filterCategories.Count == 0 || filterCategories.Contains((item.category ?? "").Trim().ToLowerInvariant())))];
    }
}
