namespace Torvane;

/// <summary>Which text a field shows: a known format, a key of its own, or the text itself.</summary>
public struct UILocaleKeySetting
{
    public bool useCustomValue;
    public UIFormatKeys localeKey;
    public string customKey;
    public string customValue;

    public UILocaleKeySetting(UIFormatKeys localeKey)
    {
        this.localeKey = localeKey;
        customKey = "";
        customValue = "";
    }

    public static implicit operator string(UILocaleKeySetting setting) => setting.ToString();

    public override readonly string ToString()
    {
        if (useCustomValue)
            return LanguageManager.RETURN_KEY_AS_DEFAULT_VALUE_PREFIX + customValue;
        return localeKey == UIFormatKeys.UI_CUSTOM ? customKey ?? "" : localeKey.ToString();
    }

    public readonly string ToFormat() => useCustomValue ? customValue ?? "" : LanguageManager.GetText(ToString());
}
