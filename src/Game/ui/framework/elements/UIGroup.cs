/*
 * Switches the elements of subSet before the group itself, so the group's listeners and hooks find
 * them already shown or hidden.
 */
namespace Torvane;

/// <summary>Elements that come and go together.</summary>
public partial class UIGroup : UIBase
{
    public UIBase[] subSet = [];

    public override void Show()
    {
        foreach (var ui in subSet)
            ui.Show();
        base.Show();
    }

    public override void Hide()
    {
        foreach (var ui in subSet)
            ui.Hide();
        base.Hide();
    }
}
