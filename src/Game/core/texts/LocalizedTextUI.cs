using Engine.Widgets;

namespace Torvane;

/// <summary>Shows a text of the studio's table, and follows the player's language.</summary>
public partial class LocalizedTextUI : Component
{
    public string key = "";
    public Label? richText;

    public void SetLocalizedText()
    {
        if (string.IsNullOrEmpty(key))
            return;
        richText ??= Get<Label>();
        richText?.Text = LocalizeManager.Instance.GetText(key);
    }

    // What has just been shown has its text in the first picture, unless the texts themselves are still on their way.
    protected override void OnCreated()
    {
        if (LocalizeManager.Instance.TryGetText(key, out _))
            SetLocalizedText();
    }

    protected override void OnStarted()
    {
        LocalizeManager.Instance.OnLanguageChange -= SetLocalizedText;
        LocalizeManager.Instance.OnLanguageChange += SetLocalizedText;
        SetLocalizedText();
    }

    protected override void OnDestroyed() => LocalizeManager.Instance.OnLanguageChange -= SetLocalizedText;
}
