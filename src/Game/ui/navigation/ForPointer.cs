using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>No button of a gamepad presses it, so whoever plays with one sees it beside the pointer only.</summary>
public sealed class ForPointer : Component
{
    private WidgetGroup group = null!;

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnFrame() => group.Opacity = Gamepads.AreUsed && Gamepads.Use == PadUse.Play ? 0 : 1;
}
