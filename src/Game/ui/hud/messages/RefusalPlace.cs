using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What is refused stands outside of all panels, where it can't be taken for a part of them, as near as possible to what the player has
/// just pressed. What he wanted by a key stands over the hotkeys, below the hero or the panel in use.
/// </summary>
public sealed class RefusalPlace : Component
{
    private const float Lowest = 84;
    private const float Step = 4;
    private const float Highest = 160;

    private static readonly Vector2 gapWithin = new(6);

    // There is little room between panels and hotkeys.
    private static readonly Vector2 gapBeside = new(8, 1.5f);

    // So long after a press an answer may still come.
    private const double Recently = 1.5;

    /// <summary>In a fight thumbs press all the time, and would lie on what stands beside them.</summary>
    [Authored] private bool isForThumbs;

    private static readonly List<Rectangle> taken = [];

    // Where the player worked last. A talk grows with its answers, and one panel may follow the other at once.
    private Rectangle? panelThen;

    // The newest line and the room they all had then: they don't follow the pointer.
    private GameObject? placed;
    private Vector2 room;

    protected override void OnLateFrame()
    {
        var panel = PanelAccess.PlaceInUse;
        if (panel is not null && panelThen is null)
            EndLines();
        var isPanelSame = panel == panelThen;
        panelThen = panel;
        if (FindNewest() is not { } newest)
        {
            placed = null;
            return;
        }
        var lines = FindLines();
        if (newest == placed && isPanelSame && lines.X <= room.X && lines.Y <= room.Y)
            return;
        (placed, room) = (newest, lines);
        var scale = Canvas.ScreenScale;
        var pressed = panel is null && isForThumbs ? null : FindPressed() ?? (panel is { } used ? used.Centre with { Y = used.Y } : null);
        var place = pressed is { } at
            ? FindPlaceAt(at, lines, gapBeside * scale, PanelAccess.AddFrames) ?? FindPlaceAt(at, lines, gapWithin * scale, PanelAccess.AddContents)
            : null;
        ((RectTransform)Transform).AnchoredPosition = ((place ?? FindPlaceOverHotkeys(lines, scale)) - new Vector2(Screen.Width / 2f, 0)) / scale;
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

    private static Vector2? FindPressed()
    {
        if (Focus.IsVisible && Focus.Current?.Transform is RectTransform focused)
            return focused.WorldRect.Centre;
        return Time.UnscaledNow - Pointers.LastPress.At < Recently ? Pointers.LastPress.Place : null;
    }

    // The middle of the lower edge, as below.
    private static Vector2? FindPlaceAt(Vector2 pressed, Vector2 lines, Vector2 gap, Action<List<Rectangle>> addPanels)
    {
        taken.Clear();
        addPanels(taken);
        CoversNames.AddPlaces(taken);
        Tip.AddPlaces(taken);
        var screen = new Rectangle(gap.X, gap.Y, Screen.Width - gap.X * 2, Screen.Height - gap.Y * 2);
        return NearestGap.Find(pressed, lines, gap, screen, taken) is { } corner ? corner with { X = corner.X + lines.X / 2 } : null;
    }

    private static Vector2 FindPlaceOverHotkeys(Vector2 lines, float scale)
    {
        var height = Lowest;
        while (height < Highest && CoversNames.IsAnyOver(new((Screen.Width - lines.X) / 2, height * scale, lines.X, lines.Y), exceptHidden: true))
            height += Step;
        return new(Screen.Width / 2f, height * scale);
    }

    private GameObject? FindNewest()
    {
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            if (Transform.Children[i].GameObject is { ActiveSelf: true } line)
                return line;
        }
        return null;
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
