namespace Torvane;

/// <summary>
/// The screen of play: it shows the panel of whatever is selected, opens what the game asks for, and tells the controllers
/// when the pointer or the keys belong to a panel. Each file holds one concern.
/// </summary>
public partial class UISceneGameplay : BaseUISceneGameplay
{
    public List<UIToggleUI> toggleUis = [];

    /// <summary>The player can do nothing else while one of them is shown.</summary>
    public List<UIBase> blockControllerUis = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        FindPanels();
        foreach (var ui in blockControllerUis)
        {
            if (ui.Exists())
                ui.GetOrAdd<UIBlockController>();
        }
        this.InvokeInstanceDevExtMethods("Awake");
    }

    protected override void OnDestroyed()
    {
        this.InvokeInstanceDevExtMethods("OnDestroy");
        base.OnDestroyed();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (GenericUtils.IsFocusInputField() || IsBlockController())
            return;
        foreach (var entry in toggleUis)
        {
            if (entry.ui.Exists() && (InputManager.GetKeyDown(entry.keyCode) || InputManager.GetButtonDown(entry.buttonName)))
                entry.ui.Toggle();
        }
    }

    public partial class UIToggleUI
    {
        public UIBase? ui;
        public int keyCode;
        public string buttonName = "";
    }
}
