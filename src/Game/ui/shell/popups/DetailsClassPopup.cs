/*
 * Fills a small card about a character class: the name and description are looked up under keys
 * built from className, the stat table becomes text, and the panel moves to the given place. The
 * instance registers itself when created, and Close clears that reference after the base has
 * closed.
 */
using System.Text;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a class is like, and what it begins with.</summary>
public partial class DetailsClassPopup : BaseDialog
{
    public TextWrapper? classNameText;
    public TextWrapper? descriptionText;
    public TextWrapper? statText;
    public Button? buttonClose;
    public Transform? panel;

    public static DetailsClassPopup? Instance { get => field.Exists() ? field : null; private set; }

    public void SetData(string className, Dictionary<string, int> stat, float x, float y)
    {
        classNameText?.text = LocalizeManager.Instance.GetText($"TEXT_{className}");
        descriptionText?.text = LocalizeManager.Instance.GetText($"TEXT_DESCRIPTION_{className}");
        statText?.text = GetStatAttribueText(stat);
        InitButton();
        panel?.Position = new Vector3(x, y, 0);
    }

    public string GetStatAttribueText(Dictionary<string, int> stat)
    {
        // Each entry becomes a line of its own: strength with 5 gives "strength +5<br>". An empty
        // table gives an empty text.
        var text = new StringBuilder();
        foreach (var (name, amount) in stat)
            text.Append($"{name} +{amount}<br>");
        return text.ToString();
    }

    public void InitButton()
    {
        buttonClose?.onClick.Set(Close);
    }

    public override void Close()
    {
        base.Close();
        Instance = null;
    }

    protected override void OnCreated() => Instance = this;
}
