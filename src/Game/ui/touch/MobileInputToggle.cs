namespace Torvane;

public partial class MobileInputToggle : BaseMobileInputToggle
{
    public string keyName = "";

    protected override void OnToggle(bool isOn)
    {
        if (isOn)
            InputManager.SetButtonDown(keyName);
        else
            InputManager.SetButtonUp(keyName);
    }
}
