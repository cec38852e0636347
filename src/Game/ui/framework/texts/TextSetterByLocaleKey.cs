/*
 * Looks for the key in LanguageManager first and turns to its own texts by language if the key is
 * empty or unknown there; defaultText is handed to both lookups as the fallback. The base class
 * calls Write when the language changes, and that puts Text into the wrapper.
 */
namespace Torvane;

/// <summary>Shows a text by its key in the current language, else one of its own.</summary>
public partial class TextSetterByLocaleKey : LanguageFollower
{
    public string defaultText = "";
    public LanguageData[] textByLanguageKeys = [];
    public UILocaleKeySetting localeKeySetting;
    public TextWrapper? textWrapper;

    public string Text
    {
        get
        {
            string key = localeKeySetting;
            return key.Length > 0 && LanguageManager.Texts.ContainsKey(key)
                ? LanguageManager.GetText(key, defaultText)
                : Language.GetText(textByLanguageKeys, defaultText);
        }
    }

    public void UpdateUI() => textWrapper?.text = defaultText;

    public void SetAttachedTextWrapperComponentToField() => textWrapper = Get<TextWrapper>();

    /// <summary>
    /// Without a wrapper, or if its text is null, the former default stays.
    /// </summary>
    public void SetCurrentTextValueAsDefaultText() => defaultText = textWrapper?.text ?? defaultText;

    protected override void Write() => textWrapper?.text = Text;
}

public partial class TextSetterByLanguageKeys : TextSetterByLocaleKey;
