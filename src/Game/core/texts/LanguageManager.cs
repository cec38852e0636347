/*
 * Looks up texts by key in the chosen language and falls back to DefaultLocale. OnCreated turns
 * each Language into a table and then calls ChangeLanguage with the saved choice, which swaps
 * Texts and sets the signs and spacing used for display. The tables and the choice are static, so
 * texts can be had without the component at hand.
 */
using Engine.Storage;
using Engine.Widgets;

namespace Torvane;

/// <summary>Finds the texts of labels and messages in the chosen language.</summary>
public partial class LanguageManager : Component
{
    public const string RETURN_KEY_AS_DEFAULT_VALUE_PREFIX = "K->";

    private const string Vietnamese = "VIET";

    public string defaultLanguageKey = "ENG";
    public string preferencesKey = "USER_LANG";
    public List<Language> languageList = [];

    /// <summary>
    /// Lets the static ChangeLanguage reach the component's languageList for signs and spaced
    /// words.
    /// </summary>
    private static List<Language> known = [];

    private static string currentPreferencesKey = "";

    public static Dictionary<string, Dictionary<string, string>> Languages { get; set; } = [];

    public static Dictionary<string, string> Texts { get; set; } = [];

    public static string? CurrentLanguageKey { get; set; }

    public static string GetText(string? key, string defaultValue = "") => Find(Texts, key, defaultValue);

    /// <summary>For texts that are their own keys.</summary>
    public static string Translate(string english) => GetText(RETURN_KEY_AS_DEFAULT_VALUE_PREFIX + english);

    public static string GetTextByLanguage(string? languageKey, string? key, string defaultValue = "") =>
        string.IsNullOrWhiteSpace(languageKey) ? defaultValue : Find(Languages.GetValueOrDefault(languageKey), key, defaultValue);

    /// <summary>A language without a table changes nothing.</summary>
    public static void ChangeLanguage(string languageKey)
    {
        // Leaves before anything is set, so the old texts and the saved preference stay.
        if (!Languages.TryGetValue(languageKey, out var texts))
            return;
        CurrentLanguageKey = languageKey;
        Texts = texts;
        Label.HasHighMarks = languageKey == Vietnamese;
        var language = known.Find(language => language.languageKey == languageKey) ?? new Language();
        SpacedWords.Set(language.spacedWords);
        // Only the first character of rangeSign is used, so it must have at least one.
        TextFormat.SetSigns(language.thousandsSign, language.decimalSign, language.rangeSign[0]);
        Preferences.SetString(currentPreferencesKey, languageKey);
    }

    public static string GetUnknowTitle() => GetText("UI_UNKNOW_GAME_DATA_TITLE", "Unknow");

    public static string GetUnknowDescription() => GetText("UI_UNKNOW_GAME_DATA_DESCRIPTION", "N/A");

    protected override void OnCreated()
    {
        // Must be set before ChangeLanguage runs below, which saves the choice under this key.
        currentPreferencesKey = preferencesKey;
        CurrentLanguageKey = Preferences.GetString(currentPreferencesKey, defaultLanguageKey);
        Languages.Clear();
        known = languageList;
        foreach (var language in languageList)
        {
            var texts = new Dictionary<string, string>();
            foreach (var data in language.dataList)
            {
                // The first entry of a key wins; later ones are only logged. A missing key is kept
                // as an empty one, which Find never looks up.
                if (!texts.TryAdd(data.key ?? "", data.value ?? ""))
                    Log.Warning($"[LanguageManager] Language {language.languageKey} already contains {data.key}");
            }
            Languages[language.languageKey ?? ""] = texts;
        }
        // Comes last because it finds nothing until Languages is filled.
        ChangeLanguage(CurrentLanguageKey);
    }

    private static string Find(Dictionary<string, string>? texts, string? key, string defaultValue)
    {
        if (string.IsNullOrWhiteSpace(key))
            return defaultValue;
        // The key is looked up with its prefix still on, first in the given table and then in
        // DefaultLocale.
        if (texts is not null && texts.TryGetValue(key, out var text) || DefaultLocale.Texts.TryGetValue(key, out text))
            return text;
        // With no text found, "K->Close" gives "Close" and defaultValue is ignored; a key without
        // the prefix gives defaultValue.
        return key.StartsWith(RETURN_KEY_AS_DEFAULT_VALUE_PREFIX, StringComparison.Ordinal)
            ? key[RETURN_KEY_AS_DEFAULT_VALUE_PREFIX.Length..]
            : defaultValue;
    }
}
