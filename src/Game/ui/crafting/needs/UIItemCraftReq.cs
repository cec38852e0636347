using Engine.Widgets;

namespace Torvane;

/// <summary>A place for a material.</summary>
public partial struct UIItemCraftReq
{
    /// <summary>Whose materials it takes; nothing stands for equipment that is given up for the craft.</summary>
    public string category;

    public TextWrapper? uiTitle;
    public TextWrapper? uiAmountReq;
    public Image? imageIcon;
}
