namespace Torvane;

/// <summary>What people say. A text that is a key of the game's table is there in all languages.</summary>
internal static class SpokenText
{
    public static string Get(IReadOnlyList<LanguageData>? pairs, string? text)
    {
        var found = Language.GetText(pairs, text ?? "");
        return LocalizeManager.Instance.TryGetText(found, out var translated) ? translated : found;
    }
}
