using Engine.Widgets;

namespace Brevant;

/// <summary>Whoever fights in an event wants to see his target's health, so the event's signs step down for it.</summary>
public sealed class StaysBelowTarget : Component
{
    private const float Step = 64;

    protected override void OnLateFrame()
    {
        var rect = (RectTransform)Transform;
        var place = rect.WorldRect;
        var isTaken = CoversNames.IsAnyOver(place with { Y = place.Y - rect.AnchoredPosition.Y * Canvas.ScreenScale });
        rect.AnchoredPosition = new Vector2(0, isTaken ? -Step : 0);
    }
}
