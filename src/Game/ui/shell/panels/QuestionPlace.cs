using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What others ask stands between the player's own panels and those of others, at the top, or at the foot or the left edge if he talks to
/// somebody, whose face is up there. Where a panel or a headline leaves no room it's a single line above that. One question is seen at a time.
/// </summary>
public sealed class QuestionPlace : Component
{
    private const float Above = 8; // to the edge of the picture
    private const float AboveLow = 2;
    private const float WidestLine = 720;
    private const float FootOfPanels = 124; // clear of what is refused
    private const float Gap = 8;
    private const float BesideEdge = 16;
    private const float BelowNews = 290; // and above the chat

    private QuestionLine[] questions = [];
    private QuestionLine? asked;
    private RectTransform rect = null!;
    private Vector2 home;
    private Vector2 room;
    private Stand stand;

    private enum Stand { Top, Foot, Side, Line, LowLine, AboveHeadline }

    protected override void OnCreated()
    {
        rect = (RectTransform)Transform;
        (home, room) = (rect.AnchoredPosition, rect.Size);
        questions = [.. rect.Children.Select(child => child.GameObject.Get<QuestionLine>()).OfType<QuestionLine>()];
    }

    protected override void OnLateFrame()
    {
        ChooseQuestion();
        var height = FindHeight();
        var before = stand;
        stand = height > 0 ? FindStand(height) : Stand.Top;
        var isLine = stand is not (Stand.Top or Stand.Foot or Stand.Side);
        (rect.AnchoredPosition, rect.Size) = stand switch
        {
            Stand.Top => (home, room),
            Stand.Foot => (FindFoot(height), room),
            Stand.Side => (Side, room),
            Stand.AboveHeadline => (home with { X = 0 }, room with { X = WidestLine }),
            _ => (new(0, stand == Stand.LowLine ? -AboveLow : -Above), room with { X = WidestLine }),
        };
        asked?.Lay(isLine, stand != Stand.Line);
        var hasTurn = !CountDownNumber.IsSeen && !GreatName.IsSeen;
        foreach (var child in rect.Children)
        {
            if (!child.GameObject.ActiveSelf)
                continue;
            // What lay under the pointer before was meant, not this.
            if (stand != before)
                child.GameObject.Get<FreshPage>()?.Begin();
            var question = child.GameObject.Get<QuestionLine>();
            var isWaiting = question is not null && question != asked;
            var group = child.GameObject.GetOrAdd<WidgetGroup>();
            group.Opacity = hasTurn && !isWaiting ? 1 : 0;
            if (group.Opacity == 0)
                group.TakesPointer = false; // its FreshPage gives that back
            else if (question is not null)
                question.Get<QuestionTime>()!.NoteSeen();
            hasTurn &= !isLine || isWaiting;
        }
    }

    // Whoever has asked first is answered first.
    private void ChooseQuestion()
    {
        var before = asked;
        var waiting = 0;
        asked = null;
        foreach (var question in questions)
        {
            if (!question.GameObject.ActiveSelf)
                continue;
            waiting++;
            if (asked is null || question.End < asked.End)
                asked = question;
        }
        foreach (var question in questions)
            question.TakeTurn(question == asked);
        asked?.TellOfOthers(waiting - 1);
        if (asked != before)
            asked?.Get<FreshPage>()!.Begin();
    }

    private Stand FindStand(float height)
    {
        // Most panels begin right below the edge.
        var line = IsFree(new(0, -Above), new(WidestLine, QuestionLine.Height)) ? Stand.Line : Stand.LowLine;
        var size = room with { Y = height };
        if (GameInstance.PlayingCharacterEntity is { } player && player.IsDead()) // and reads what he can do about it
            return line;
        if (Headline.IsSeen || stand == Stand.AboveHeadline) // it doesn't move once more when that has gone
            return PanelAccess.IsNoneOpenButQuestions ? Stand.AboveHeadline : line;
        var isTopFree = IsFree(home, size) && !DialogueSystemPopup.IsAt(FindOnScreen(home, size));
        var isTalking = PanelAccess.IsAnyOfOthersOpen;
        if (isTopFree && !isTalking)
            return Stand.Top;
        if (!PanelAccess.IsNoneOpenButQuestions && IsFree(FindFoot(height), size))
            return Stand.Foot;
        if (isTalking && IsFree(Side, size))
            return Stand.Side;
        return isTopFree && line == Stand.LowLine ? Stand.Top : line;
    }

    private float FindHeight()
    {
        var height = 0f;
        foreach (var child in rect.Children)
        {
            var question = child.GameObject.Get<QuestionLine>();
            if (child.GameObject.ActiveSelf && (question is null || question == asked))
                height += (height > 0 ? Gap : 0) + (question?.PanelHeight ?? ((RectTransform)child).Size.Y);
        }
        return height;
    }

    private Vector2 Side => new(BesideEdge + room.X / 2 - Screen.Width / Canvas.ScreenScale / 2, -BelowNews);

    private Vector2 FindFoot(float height) => home with { Y = FootOfPanels + height - Screen.Height / Canvas.ScreenScale };

    private bool IsFree(Vector2 place, Vector2 size) => !PanelAccess.IsPressedAt(FindOnScreen(place, size), Transform);

    private static Rectangle FindOnScreen(Vector2 place, Vector2 size)
    {
        var scale = Canvas.ScreenScale;
        var (width, height) = (size.X * scale, size.Y * scale);
        return new(Screen.Width / 2f + place.X * scale - width / 2, Screen.Height + place.Y * scale - height, width, height);
    }
}
