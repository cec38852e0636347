using Engine.Widgets;

namespace Torvane;

/// <summary>Leads to where the controls are arranged. It is there only where they are.</summary>
public sealed class ArrangeButton : Component
{
    protected override void OnCreated()
    {
        GameObject.SetActive(ArrangeScreen.Find() is not null);
        Get<Button>()?.onClick.Add(() => ArrangeScreen.Find()?.Show());
    }
}
