/*
 * Ties toggles to pages. SetupToggles makes a toggle switch its page, and ShowTab then works in
 * two ways: unforced, it turns a toggle on and leaves the page to that toggle's event; forced, it
 * sets toggles silently and pages directly. The named buttons use the first way, opening uses the
 * second.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Pages of which one is shown; it opens on the first.</summary>
public partial class UITabManager : UIBase
{
    public TabData[] tabs = [];
    public string prevTabButtonName = "TabLeft";
    public string nextTabButtonName = "TabRight";

    private int currentTabIndex;
    private bool _alreadySetup;

    public void SetupToggles()
    {
        if (_alreadySetup)
            return;
        // Setup is reached from both OnCreated and OnShow; a second run would add the page
        // listeners again.
        _alreadySetup = true;
        var group = Get<ToggleGroup>();
        foreach (var tab in tabs)
        {
            if (tab.toggle is null)
                continue;
            if (tab.uiContent is not null)
                tab.toggle.onValueChanged.Add(tab.uiContent.SetVisible);
            tab.toggle.Group = group;
        }
    }

    public override void OnShow()
    {
        SetupToggles();
        ShowTab(0, true);
    }

    /// <summary>Beyond either end it goes on at the other. Forced, no toggle tells of it.</summary>
    public void ShowTab(int index, bool force)
    {
        // With three tabs, -1 becomes 2 and 3 becomes 0. Without tabs the index may stay -1, which
        // is why the method returns before using it.
        if (index < 0)
            index = tabs.Length - 1;
        if (index >= tabs.Length)
            index = 0;
        currentTabIndex = index;
        if (tabs.Length == 0)
            return;
        if (!force)
        {
            tabs[index].toggle?.IsOn = true;
            return;
        }
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].toggle?.SetSilently(i == index);
            tabs[i].uiContent?.SetVisible(i == index);
        }
    }

    protected override void OnCreated()
    {
        SetupToggles();
        base.OnCreated();
        // Nobody shows what is laid out visible.
        if (IsVisible())
            ShowTab(currentTabIndex, true);
    }

    protected override void OnFrame()
    {
        if (InputManager.GetButtonDown(prevTabButtonName))
            ShowTab(currentTabIndex - 1, false);
        if (InputManager.GetButtonDown(nextTabButtonName))
            ShowTab(currentTabIndex + 1, false);
    }

    public struct TabData
    {
        public UIBase? uiContent;
        public Toggle? toggle;
    }
}
