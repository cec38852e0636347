namespace Engine.Widgets;

/// <summary>Words that are written with a space inside, as in Vietnamese. A line ends there only if it would be nearly empty otherwise.</summary>
public static class SpacedWords
{
    private static HashSet<string>.AlternateLookup<ReadOnlySpan<char>> known = Read("");

    /// <summary>
    /// Pairs of syllables, parted by commas or line breaks. A longer word is several pairs; a single syllable, such as a number,
    /// stays with whatever follows.
    /// </summary>
    public static void Set(string words) => known = Read(words);

    internal static bool HasOneAround(string text, int space)
    {
        if (known.Set.Count == 0)
            return false;
        var (first, end) = (space, space + 1);
        while (first > 0 && char.IsLetter(text[first - 1]))
            first--;
        while (end < text.Length && char.IsLetter(text[end]))
            end++;
        return known.Contains(text.AsSpan(first, end - first)) || known.Contains(text.AsSpan(first, space - first));
    }

    private static HashSet<string>.AlternateLookup<ReadOnlySpan<char>> Read(string words) =>
        new HashSet<string>(words.Split([',', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries), StringComparer.OrdinalIgnoreCase)
            .GetAlternateLookup<ReadOnlySpan<char>>();
}
