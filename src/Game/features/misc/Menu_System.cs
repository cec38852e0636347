/*
 * Shows one page at a time: OnStarted ties each of the first two toggles to ClickToggle, which
 * activates the page of that index and hides the others.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>Two tabs; whichever changes is shown.</summary>
public partial class Menu_System : Component
{
    public MenuPages[] menuPage = [];

    public void ClickToggle(int index)
    {
        Log.Info($" index{index}");
        for (var i = 0; i < menuPage.Length; i++)
        {
            menuPage[i].Page.SetActive(i == index);
            Log.Info($" true{i}");
        }
    }

    protected override void OnStarted()
    {
        for (var i = 0; i < Math.Min(2, menuPage.Length); i++)
        {
            // Each handler needs its own copy, since a captured i would have its final value by
            // the time a toggle changes.
            var index = i;
            menuPage[i].EventPageToggle.onValueChanged.Set(_ => ClickToggle(index));
        }
    }

    public partial class MenuPages
    {
        public GameObject Page = null!;
        public Toggle EventPageToggle = null!;
    }
}
