/*
 * Holds a key code down while the toggle is on, and releases it when switched off.
 */
namespace Torvane;

public partial class MobileInputToggleByKeyCode : BaseMobileInputToggle
{
    public int keyCode;

    protected override void OnToggle(bool isOn)
    {
        if (isOn)
            InputManager.SetKeyDown(keyCode);
        else
            InputManager.SetKeyUp(keyCode);
    }
}
