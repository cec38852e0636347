/*
 * While enabled, listens to the elements in uis and hides the others when one is shown. Hiding
 * raises no show event, so the listener doesn't set itself off again.
 */
namespace Torvane;

/// <summary>Elements of which one at most is shown.</summary>
public partial class UIToggleGroup : Component
{
    public UIBase[] uis = [];

    public void OnShow(UIBase ui)
    {
        foreach (var other in uis)
        {
            if (other != ui)
                other.Hide();
        }
    }

    protected override void OnEnabled()
    {
        foreach (var ui in uis)
            ui.onShowWithObject.Add(OnShow);
    }

    protected override void OnDisabled()
    {
        foreach (var ui in uis)
            ui.onShowWithObject.Remove(OnShow);
    }
}
