namespace Torvane;

/// <summary>The texts of one language.</summary>
public partial class Language
{
    public string? languageKey;

    /// <summary>Those with a space inside, as <see cref="Engine.Widgets.SpacedWords"/> takes them.</summary>
    public string spacedWords = "";

    /// <summary>What stands between the digits of large numbers, and before a part of one.</summary>
    public string thousandsSign = ",";
    public string decimalSign = ".";

    /// <summary>What is seen between the two ends of a range.</summary>
    public string rangeSign = "~";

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

    /// <summary>An object's own translation into the language that the player has chosen.</summary>
    public static string GetText(IReadOnlyList<LanguageData>? pairs, string defaultValue) => LocalizeManager.Instance.CurrentLanguage switch
    {
        ELanguage.TH => GetTextByLanguageKey(pairs, "THAI", defaultValue),
        ELanguage.VN => GetTextByLanguageKey(pairs, "VIET", defaultValue),
        ELanguage.PH => GetTextByLanguageKey(pairs, "FIL", defaultValue),
        _ => defaultValue,
    };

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
