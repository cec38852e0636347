/*
 * Ties a toggle to one language: it starts on if that language is current, and switching it on
 * sets the language, while switching it off changes nothing.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Chooses the language of the studio's screens.</summary>
public partial class OnToggleChangeLanguage : Component
{
    public ELanguage languageKey;

    public void OnToggle(bool selected)
    {
        if (selected)
            LocalizeManager.Instance.SetLanguage(languageKey);
    }

    protected override void OnStarted()
    {
        if (Get<Toggle>() is not { } toggle)
            return;
        // Set before the listener is added, so that showing the state doesn't call OnToggle.
        toggle.IsOn = languageKey == LocalizeManager.Instance.CurrentLanguage;
        toggle.onValueChanged.Add(OnToggle);
    }
}
