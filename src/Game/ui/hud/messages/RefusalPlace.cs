using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What is refused stands on the panel where it was asked for, or right below a short one, or else below the hero, as near above the
/// hotkeys as other hints leave room.
/// </summary>
public sealed class RefusalPlace : Component
{
    private const float Lowest = 84;
    private const float Step = 4;
    private const float OnPanels = 160;

    // What hangs higher is no panel to work in.
    private const float HighestPanel = 320;
    private const float Gap = 8;

    protected override void OnLateFrame()
    {
        if (Transform.ChildCount == 0)
            return;
        var (rect, scale) = ((RectTransform)Transform, Canvas.ScreenScale);
        var lines = FindLines();
        if (PanelAccess.PlaceInUse is { } panel && panel.Y < HighestPanel * scale)
        {
            var room = Math.Max(0, (Screen.Width - lines.X) / 2);
            var aside = Math.Clamp(panel.Centre.X - Screen.Width / 2f, -room, room);
            rect.AnchoredPosition = new Vector2(aside, panel.Y < OnPanels * scale ? OnPanels * scale : FindEdge(panel, aside, lines)) / scale;
            return;
        }
        var height = Lowest;
        var place = new Rectangle((Screen.Width - lines.X) / 2, 0, lines.X, lines.Y);
        while (height < OnPanels && CoversNames.IsAnyOver(place with { Y = height * scale }))
            height += Step;
        rect.AnchoredPosition = new(0, height);
    }

    // Below a panel the chat may stand.
    private static float FindEdge(Rectangle panel, float aside, Vector2 lines)
    {
        var gap = Gap * Canvas.ScreenScale;
        var below = panel.Y - lines.Y - gap;
        return CoversNames.IsAnyOver(new(Screen.Width / 2f + aside - lines.X / 2, below, lines.X, lines.Y)) ? panel.Y + gap : below;
    }

    private Vector2 FindLines()
    {
        var size = default(Vector2);
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Children[i] is RectTransform { GameObject.ActiveSelf: true } shown)
                size = new(Math.Max(size.X, shown.WorldRect.Width), size.Y + shown.WorldRect.Height);
        }
        return size;
    }
}
