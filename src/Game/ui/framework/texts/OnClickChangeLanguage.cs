namespace Torvane;

/// <summary>Changes the language of the framework's texts; what shows records is drawn anew at once.</summary>
public partial class OnClickChangeLanguage : Component
{
    public string languageKey = "";

    public void OnClick()
    {
        LanguageManager.ChangeLanguage(languageKey);
        foreach (var ui in Scenes.FindAll<UIBase>())
        {
            if (ui is IUISelectionEntry entry && ui.IsVisible())
                entry.ForceUpdate();
        }
    }
}
