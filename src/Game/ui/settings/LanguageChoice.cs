using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>One choice for all texts of the game.</summary>
public sealed class LanguageChoice : Component
{
    [Authored] private ELanguage language;

    /// <summary>What the texts of messages and numbers are filed under.</summary>
    [Authored] private string languageKey = "";

    protected override void OnStarted()
    {
        var toggle = Get<Toggle>()!;
        toggle.SetSilently(language == LocalizeManager.Instance.CurrentLanguage);
        toggle.onValueChanged.Add(isOn =>
        {
            if (!isOn)
                return;
            LanguageManager.ChangeLanguage(languageKey);
            LocalizeManager.Instance.SetLanguage(language);
        });
    }
}
