using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What is refused stands below the hero, as near above the hotkeys as other hints leave room. While a panel is in use it stands
/// there: right below or above it, or else beside it. It covers nothing that can be read or pressed, as long as there is any other place.
/// </summary>
public sealed class RefusalPlace : Component
{
    private const float Lowest = 84;
    private const float Step = 4;
    private const float Highest = 160;
    private const float Gap = 6;

    private bool wasAtPanel;

    protected override void OnLateFrame()
    {
        var isAtPanel = PanelAccess.PlaceInUse is not null;
        if (isAtPanel && !wasAtPanel)
            EndLines();
        wasAtPanel = isAtPanel;
        if (Transform.ChildCount == 0)
            return;
        var (rect, scale) = ((RectTransform)Transform, Canvas.ScreenScale);
        var lines = FindLines();
        if (PanelAccess.PlaceInUse is { } panel)
        {
            var place = FindPlaceAt(panel, lines, Gap * scale, Lowest * scale) ?? new(panel.Centre.X, Highest * scale);
            rect.AnchoredPosition = new Vector2(place.X - Screen.Width / 2f, place.Y) / scale;
            return;
        }
        var height = Lowest;
        while (height < Highest && !IsFree(new(Screen.Width / 2f, height * scale), lines))
            height += Step;
        rect.AnchoredPosition = new(0, height);
    }

    // What was said about the world doesn't cut into a talk.
    private void EndLines()
    {
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            if (Transform.Children[i].GameObject is { ActiveSelf: true } line)
                line.Destroy();
        }
    }

    // The middle of the lower edge.
    private static Vector2? FindPlaceAt(Rectangle panel, Vector2 lines, float gap, float lowest)
    {
        var aside = lines.X / 2 + gap;
        var middle = KeepOnScreen(panel.Centre.X, aside);
        if (Choose(new(middle, panel.Y - gap - lines.Y)) is { } below)
            return below;
        if (Choose(new(middle, panel.Top + gap)) is { } above)
            return above;
        var (left, right) = (KeepOnScreen(panel.X - aside, aside), KeepOnScreen(panel.Right + aside, aside));
        for (var height = lowest; height < Screen.Height; height += gap)
        {
            if ((Choose(new(left, height)) ?? Choose(new(right, height))) is { } beside)
                return beside;
        }
        return null;

        Vector2? Choose(Vector2 place) => place.Y >= lowest && place.Y + lines.Y <= Screen.Height && IsFree(place, lines) ? place : null;
    }

    private static float KeepOnScreen(float middle, float aside) =>
        aside * 2 > Screen.Width ? Screen.Width / 2f : Math.Clamp(middle, aside, Screen.Width - aside);

    private static bool IsFree(Vector2 place, Vector2 lines)
    {
        var wanted = new Rectangle(place.X - lines.X / 2, place.Y, lines.X, lines.Y);
        return !CoversNames.IsAnyOver(wanted, exceptHidden: true) && !PanelAccess.IsAnyOver(wanted);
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
