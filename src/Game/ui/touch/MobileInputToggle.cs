namespace Torvane;

/// <summary>Holds a named button while it is on. Who lets go of that switches it off.</summary>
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

    protected override void OnFrame()
    {
        if (isOn && !InputManager.GetButton(keyName))
            SwitchOff();
    }

    protected override void OnDisabled()
    {
        if (isOn)
            SwitchOff();
    }

    private void SwitchOff()
    {
        IsOn = false;
        SetAlpha(GetAlphaByCurrentState());
    }
}
