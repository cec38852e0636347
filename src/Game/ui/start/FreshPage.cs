using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>The second half of a double click isn't meant for the page that has just come under the pointer.</summary>
public sealed class FreshPage : Component
{
    private const float DoubleClickSeconds = 0.35f;
    private const float Steadiness = 6;

    private double openedAt;
    private Vector2 pointer;

    protected override void OnEnabled() => Begin();

    /// <summary>When it has come to another place, too.</summary>
    public void Begin()
    {
        (openedAt, pointer) = (Time.UnscaledNow, Mouse.Position);
        Get<WidgetGroup>()!.TakesPointer = false;
    }

    protected override void OnFrame()
    {
        var group = Get<WidgetGroup>()!;
        if (!group.TakesPointer)
            group.TakesPointer = Time.UnscaledNow - openedAt > DoubleClickSeconds || (Mouse.Position - pointer).Length() > Steadiness;
    }
}
