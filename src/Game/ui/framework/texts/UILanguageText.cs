/*
 * Looks up dataKey in LanguageManager.Texts when the language changes and writes the result, or
 * defaultText for an unknown key, to whichever labels are set.
 */
using Engine.Widgets;

namespace Torvane;

public partial class UILanguageText : LanguageFollower
{
    public string dataKey = "";
    public string defaultText = "";
    public Label? standardText;
    public Label? richText;

    protected override void OnCreated() => standardText ??= Get<Label>();

    protected override void Write()
    {
        var text = LanguageManager.Texts.GetValueOrDefault(dataKey, defaultText);
        standardText?.Text = text;
        richText?.Text = text;
    }
}
