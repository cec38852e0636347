namespace Torvane;

/// <summary>Categories that a list is narrowed to; none let everything through. Capitals and blanks around them make no difference.</summary>
internal static class CategoryFilter
{
    /// <summary>Puts the wanted ones into the form in which they are compared.</summary>
    public static void Prepare(List<string> categories)
    {
        for (var i = 0; i < categories.Count; i++)
            categories[i] = Normalize(categories[i]);
    }

    public static bool Allows(this List<string> categories, string? category) => categories.Count == 0 || categories.Contains(Normalize(category));

    private static string Normalize(string? category) => (category ?? "").Trim().ToLowerInvariant();
}
