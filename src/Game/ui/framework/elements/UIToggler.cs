namespace Torvane;

/// <summary>A key or named button that shows an element and hides it again.</summary>
public partial class UIToggler : Component
{
    public UIBase? ui;
    public int keyCode;
    public string buttonName = "";

    protected override void OnFrame()
    {
        if (ui is null || GenericUtils.IsFocusInputField())
            return;
        if (buttonName.Length > 0 && InputManager.GetButtonDown(buttonName) || keyCode != 0 && InputManager.GetKeyDown(keyCode))
            ui.Toggle();
    }
}
