using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>No button of a gamepad presses it, so whoever plays with one sees it beside the pointer only.</summary>
public sealed class ForPointer : Component
{
    private WidgetGroup group = null!;
    private LayoutElement place = null!;

    protected override void OnCreated() => (group, place) = (GetOrAdd<WidgetGroup>(), GetOrAdd<LayoutElement>());

    protected override void OnFrame()
    {
        var isSeen = !Gamepads.AreUsed || Gamepads.Use != PadUse.Play;
        group.Opacity = isSeen ? 1 : 0;
        place.IsIgnored = !isSeen; // or the others would lie on a long empty board
    }
}
