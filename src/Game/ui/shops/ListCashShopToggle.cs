using Engine.Widgets;

namespace Brevant;

/// <summary>Buttons that lead to one page of the shop.</summary>
public partial class ListCashShopToggle
{
    public string linkName = "";
    public Button?[] buttons = [];
}
