/*
 * Shows one page of settings at a time: each toggle brings up the panel with its own index and
 * hides the others.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The settings, a page each.</summary>
public partial class SettingDialogPopup : BaseDialog
{
    public List<GameObject> hideSettingOnMobile = [];
    public List<SettingPanel> settingPanel = [];

    public void SetActivePanel(int index)
    {
        for (var i = 0; i < settingPanel.Count; i++)
            settingPanel[i].panel?.SetActive(i == index);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < settingPanel.Count; i++)
        {
            // A copy for each turn. The handlers would otherwise share i, which equals Count after
            // the loop, and no panel would match.
            var index = i;
            settingPanel[i].toggle?.onValueChanged.Set(_ => SetActivePanel(index));
        }
    }

    protected override void OnStarted()
    {
        // Silently, because the page is switched by the call that follows.
        if (settingPanel.Count > 0)
            settingPanel[0].toggle?.SetSilently(true);
        SetActivePanel(0);
        hideSettingOnMobile.SetActive(false);
    }

    protected override void OnFrame()
    {
        // Repeated in every frame, so that a changed volume can be heard while the dialog is open.
        Volumes.Apply();
        // In the game, Escape is shared with the other panels.
        if (GameplayScreen.Current is null && InputManager.GetButtonDown(UIStackManager.CloseButton))
            Close();
    }

    public partial class SettingPanel
    {
        public Toggle? toggle;
        public GameObject? panel;
    }
}
