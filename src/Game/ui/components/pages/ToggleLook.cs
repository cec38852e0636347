using Engine.Widgets;

namespace UtilsComponents;

/// <summary>Follows the toggle beside it. At first everything looks as if it were off.</summary>
public abstract partial class ToggleLook : Component
{
    private Toggle? toggle;
    private bool dirtyIsOn;

    protected abstract void Show(bool isOn);

    protected override void OnCreated() => toggle = Get<Toggle>();

    protected override void OnEnabled()
    {
        dirtyIsOn = false;
        Show(false);
    }

    protected override void OnFrame()
    {
        if (toggle is null || toggle.IsOn == dirtyIsOn)
            return;
        dirtyIsOn = toggle.IsOn;
        Show(dirtyIsOn);
    }
}
