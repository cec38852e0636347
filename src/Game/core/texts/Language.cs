namespace Torvane;

/// <summary>The texts of one language.</summary>
public partial class Language
{
    public string? languageKey;
    public List<LanguageData> dataList = [];

    public bool ContainKey(string key)
    {
        foreach (var data in dataList)
        {
            if (!string.IsNullOrEmpty(data.key) && data.key == key)
                return true;
        }
        return false;
    }

    /// <summary>Of an object's own translations only the Thai ones are ever shown.</summary>
    public static string GetText(IReadOnlyList<LanguageData>? pairs, string defaultValue) =>
        GetCurrentLanguage() is { Length: > 0 } language ? GetTextByLanguageKey(pairs, language, defaultValue) : defaultValue;

    public static string GetCurrentLanguage() => LocalizeManager.Instance.CurrentLanguage == ELanguage.TH ? "THAI" : "";

    public static string GetTextByLanguageKey(IReadOnlyList<LanguageData>? pairs, string languageKey, string defaultValue)
    {
        for (var i = 0; i < pairs?.Count; i++)
        {
            if (!string.IsNullOrEmpty(pairs[i].key) && pairs[i].key == languageKey)
                return pairs[i].value ?? "";
        }
        return defaultValue;
    }
}
