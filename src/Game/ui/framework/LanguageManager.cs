/*
 * Looks up a text by key, in the current texts or in those of a named language. Both ways end in
 * Find, which tries the given texts, then DefaultLocale, then the key itself if it has the prefix,
 * and last the caller's default.
 */
namespace Torvane;

/// <summary>Finds the texts of labels and messages in the chosen language.</summary>
public partial class LanguageManager : Component
{
    public const string RETURN_KEY_AS_DEFAULT_VALUE_PREFIX = "K->";

    public static Dictionary<string, Dictionary<string, string>> Languages { get; set; } = [];

    public static Dictionary<string, string> Texts { get; set; } = [];

    /// <summary>
    /// The lookups here don't read this; GetText goes by Texts, so that must be exchanged as well.
    /// </summary>
    public static string? CurrentLanguageKey { get; set; }

    public static string GetText(string? key, string defaultValue = "") => Find(Texts, key, defaultValue);

    public static string GetTextByLanguage(string? languageKey, string? key, string defaultValue = "") =>
        string.IsNullOrWhiteSpace(languageKey) ? defaultValue : Find(Languages.GetValueOrDefault(languageKey), key, defaultValue);

    public static string GetUnknowTitle() => GetText("UI_UNKNOW_GAME_DATA_TITLE", "Unknow");

    public static string GetUnknowDescription() => GetText("UI_UNKNOW_GAME_DATA_DESCRIPTION", "N/A");

    private static string Find(Dictionary<string, string>? texts, string? key, string defaultValue)
    {
        if (string.IsNullOrWhiteSpace(key))
            return defaultValue;
        if (texts is not null && texts.TryGetValue(key, out var text) || DefaultLocale.Texts.TryGetValue(key, out text))
            return text;
        // If nothing is found, the key "K->Gold" gives "Gold", while "Gold" gives the default.
        return key.StartsWith(RETURN_KEY_AS_DEFAULT_VALUE_PREFIX, StringComparison.Ordinal)
            ? key[RETURN_KEY_AS_DEFAULT_VALUE_PREFIX.Length..]
            : defaultValue;
    }
}
