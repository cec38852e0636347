/*
 * Writes one of two values to an axis when the toggle switches, and repeats the on value each
 * frame while it stays on.
 */
namespace Torvane;

public partial class MobileInputToggleAxis : BaseMobileInputToggle
{
    public string axisName = "";
    public float axisValueWhenOff;
    public float axisValueWhileOn;

    protected override void OnToggle(bool isOn) => InputManager.SetAxis(axisName, isOn ? axisValueWhileOn : axisValueWhenOff);

    // Others may write the same axis.
    protected override void OnFrame()
    {
        if (isOn)
            InputManager.SetAxis(axisName, axisValueWhileOn);
    }
}
