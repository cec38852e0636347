using Engine.Widgets;

namespace Torvane;

/// <summary>A material that refining takes. The list fills it in.</summary>
public partial class UIRefineReq : Component
{
    public GameObject? root;
    public Label? uiItemName;
    public Label? uiItemAmount;
    public Image? uiItemIcon;

    /// <summary>The name with its amounts, in place of the two labels.</summary>
    public TextWrapper? uiLine;
}
