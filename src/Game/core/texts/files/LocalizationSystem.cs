/*
 * Holds the current language of the file texts, announces its changes and passes lookups on to
 * LocalizationDataContainer. The container listens to onLanguageChange and loads the new texts.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Texts from files, with a language of their own.</summary>
public static class LocalizationSystem
{
    public const string DefaultFileFormat = "{0}LocalizedText";

    public static readonly List<SystemLanguage> supportLanguages = [SystemLanguage.Thai, SystemLanguage.English];

    public static SystemLanguage currentLanguage = SystemLanguage.Unknown;

    public static event Action<SystemLanguage>? onLanguageChange;

    public static string GetText(string key) => GetText(DefaultFileFormat, key);

    public static string GetText(string fileFormat, string key) => LocalizationDataContainer.Instance.GetLocalizedTextByKey(fileFormat, key);

    /// <summary>
    /// The language is set before the event, because the container reads currentLanguage again
    /// while it converts the texts.
    /// </summary>
    public static void SetSystemLanguage(SystemLanguage newLanguage)
    {
        currentLanguage = newLanguage;
        onLanguageChange?.Invoke(newLanguage);
    }

    /// <summary>
    /// An unsupported language has index -1 and so leads to the first, Thai.
    /// </summary>
    public static SystemLanguage GetNextSupportedLanguage() => supportLanguages[(supportLanguages.IndexOf(currentLanguage) + 1) % supportLanguages.Count];

    /// <summary>
    /// Max treats an unsupported language as the first: (0 + 2 - 1) % 2 = 1, English. Adding the
    /// count keeps the index from going below zero.
    /// </summary>
    public static SystemLanguage GetPreviousSupportedLanguage() =>
        supportLanguages[(Math.Max(0, supportLanguages.IndexOf(currentLanguage)) + supportLanguages.Count - 1) % supportLanguages.Count];

    public static void SetLocalizedKey(Label text, string key) => text.GetOrAdd<LocalizedTextUI>().key = key;

    public static void SetLocalizedKey(Label text, string key, string category, params object[] arguments) => SetLocalizedKey(text, key);
}
