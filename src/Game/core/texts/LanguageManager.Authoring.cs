/*
 * Adds the language named by newLanguageKey to languageList, or fills up one that is already
 * there, with texts from DefaultLocale. The tables in Languages aren't touched; OnCreated builds
 * those.
 */
namespace Torvane;

// For whoever writes a new language: it begins with the English texts.
public partial class LanguageManager
{
    [RunTime] public string newLanguageKey = "";

    public Language? GetLanguageFromList(string key) => languageList.Find(language => language.languageKey == key);

    public void AddNewLanguage()
    {
        if (string.IsNullOrEmpty(newLanguageKey))
        {
            Log.Warning("`New Language Key` is null or empty");
            return;
        }
        var language = GetLanguageFromList(newLanguageKey);
        if (language is null)
            languageList.Add(language = new Language { languageKey = newLanguageKey });
        foreach (var key in DefaultLocale.Texts.Keys.Order())
        {
            // Keys already present keep their translation, so a second run adds only what is
            // missing.
            if (!language.ContainKey(key))
                language.dataList.Add(new LanguageData { key = key, value = DefaultLocale.Texts[key] });
        }
    }
}
