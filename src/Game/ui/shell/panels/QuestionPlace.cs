using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What others ask stands at the left, between the news and the chat. Where a panel lies there it's beside that, and where one takes the whole
/// width, a single line above it. One question is seen at a time, and none while the player can't answer or has something else to read.
/// </summary>
public sealed class QuestionPlace : Component, IGivesWay
{
    private const float WidestLine = 720;
    private const float AboveAll = 2; // most panels begin right below it
    private const float Gap = 8;

    private static readonly Vector2 besidePanel = new(304, -78);

    private QuestionLine[] questions = [];
    private QuestionLine? asked;
    private RectTransform rect = null!;
    private Vector2 home;
    private Vector2 room;
    private Vector2 place;

    private static bool HasToWait =>
        Headline.IsUrgent
        || UISceneGlobal.Singleton is { IsAsking: true }
        || GameInstance.PlayingCharacterEntity is { } player && player.Exists() && player.IsDead();

    protected override void OnCreated()
    {
        rect = (RectTransform)Transform;
        (place, home, room) = (rect.AnchoredPosition, rect.AnchoredPosition, rect.Size);
        questions = [.. rect.Children.Select(child => child.GameObject.Get<QuestionLine>()).OfType<QuestionLine>()];
    }

    protected override void OnLateFrame()
    {
        var hasTurn = !HasToWait;
        ChooseQuestion(hasTurn);
        var before = place;
        var isLine = !FindPlace();
        (rect.AnchoredPosition, rect.Size) = (place, isLine ? room with { X = WidestLine } : room);
        asked?.Lay(isLine);
        foreach (var child in rect.Children)
        {
            if (!child.GameObject.ActiveSelf)
                continue;
            // What lay under the pointer before was meant, not this.
            if (place != before)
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
    private void ChooseQuestion(bool hasTurn)
    {
        var before = asked;
        var waiting = 0;
        asked = null;
        foreach (var question in questions)
        {
            if (!hasTurn || !question.GameObject.ActiveSelf)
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

    /// <returns>Whether there is room for more than a line.</returns>
    private bool FindPlace()
    {
        var height = FindHeight();
        foreach (var free in (ReadOnlySpan<Vector2>)[home, besidePanel])
        {
            if (height > 0 && !IsFree(free, height))
                continue;
            place = free;
            return true;
        }
        place = new((Screen.Width / Canvas.ScreenScale - WidestLine) / 2, -AboveAll);
        return false;
    }

    private bool IsFree(Vector2 corner, float height)
    {
        var scale = Canvas.ScreenScale;
        var area = new Rectangle(corner.X * scale, Screen.Height + (corner.Y - height) * scale, room.X * scale, height * scale);
        return !PanelAccess.IsPressedAt(area, Transform) && !DialogueSystemPopup.IsAt(area);
    }
}
