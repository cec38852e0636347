using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What others ask stands between the player's own panels and those of others, at the top, or at the foot if he talks to somebody, whose
/// face is up there. Where a panel leaves no room it's a single line above all of them, and further questions wait behind it.
/// </summary>
public sealed class QuestionPlace : Component
{
    private const float Above = 8; // to the edge of the picture
    private const float AboveLow = 2;
    private const float WidestLine = 720;
    private const float FootOfPanels = 124; // clear of what is refused
    private const float Gap = 8;
    private const float BelowHint = 44;

    private FirstSteps? hints;
    private RectTransform rect = null!;
    private Vector2 home;
    private Vector2 top;
    private bool isAsked;
    private Vector2 room;
    private Stand stand;

    private enum Stand { Top, Foot, Line, LowLine }

    protected override void OnCreated()
    {
        rect = (RectTransform)Transform;
        (home, room) = (rect.AnchoredPosition, rect.Size);
        top = home;
    }

    protected override void OnLateFrame()
    {
        var height = FindHeight();
        if (height > 0 && !isAsked) // no button moves from under the pointer
            top = home - new Vector2(0, IsHintThere() ? BelowHint : 0);
        isAsked = false;
        var before = stand;
        stand = height > 0 ? FindStand(height) : Stand.Top;
        var isLine = stand is Stand.Line or Stand.LowLine;
        (rect.AnchoredPosition, rect.Size) = stand switch
        {
            Stand.Top => (top, room),
            Stand.Foot => (FindFoot(height), room),
            _ => (new(0, stand == Stand.LowLine ? -AboveLow : -Above), room with { X = WidestLine }),
        };
        var hasTurn = !CountDownNumber.IsSeen;
        foreach (var child in rect.Children)
        {
            if (!child.GameObject.ActiveSelf)
                continue;
            isAsked |= child.GameObject.Get<QuestionLine>() is not null;
            child.GameObject.Get<QuestionLine>()?.Lay(isLine, stand == Stand.LowLine);
            // What lay under the pointer before was meant, not this.
            if (stand != before)
                child.GameObject.Get<FreshPage>()?.Begin();
            var group = child.GameObject.GetOrAdd<WidgetGroup>();
            group.Opacity = hasTurn ? 1 : 0;
            if (!hasTurn)
                group.TakesPointer = false; // its FreshPage gives that back
            hasTurn &= !isLine;
        }
    }

    private Stand FindStand(float height)
    {
        // Most panels begin right below the edge.
        var line = IsFree(new(0, -Above), new(WidestLine, QuestionLine.Height)) ? Stand.Line : Stand.LowLine;
        var size = room with { Y = height };
        if (GameInstance.PlayingCharacterEntity is { } player && player.IsDead()) // and reads what he can do about it
            return line;
        var isTopFree = IsFree(top, size) && !DialogueSystemPopup.IsAt(FindOnScreen(top, size));
        var isTalking = PanelAccess.IsAnyOfOthersOpen;
        if (isTopFree && !isTalking)
            return Stand.Top;
        if (!PanelAccess.IsNoneOpenButQuestions && IsFree(FindFoot(height), size))
            return Stand.Foot;
        return isTopFree && line == Stand.LowLine ? Stand.Top : line;
    }

    private bool IsHintThere()
    {
        if (!hints.Exists())
            hints = Scenes.FindFirst<FirstSteps>();
        return hints is { IsTelling: true };
    }

    private float FindHeight()
    {
        var height = 0f;
        foreach (var child in rect.Children)
        {
            if (child.GameObject.ActiveSelf)
                height += (height > 0 ? Gap : 0) + (child.GameObject.Get<QuestionLine>()?.PanelHeight ?? ((RectTransform)child).Size.Y);
        }
        return height;
    }

    private Vector2 FindFoot(float height) => home with { Y = FootOfPanels + height - Screen.Height / Canvas.ScreenScale };

    private bool IsFree(Vector2 place, Vector2 size) => !PanelAccess.IsPressedAt(FindOnScreen(place, size), Transform);

    private static Rectangle FindOnScreen(Vector2 place, Vector2 size)
    {
        var scale = Canvas.ScreenScale;
        var (width, height) = (size.X * scale, size.Y * scale);
        return new(Screen.Width / 2f + place.X * scale - width / 2, Screen.Height + place.Y * scale - height, width, height);
    }
}
