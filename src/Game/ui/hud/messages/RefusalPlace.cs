using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Whatever is refused is told at one place, where the player learns to look: in the middle over the hotkeys, below the hero's boots and
/// all panels. There is room for one line below them, and a little air. A talk takes that place, so the line stands on it.
/// </summary>
public sealed class RefusalPlace : Component
{
    private const float Lowest = 85;
    private const float BelowMap = 8; // where no hotkeys are
    private const float Step = 4;
    private const float Highest = 160;
    private const float AboveWaysBack = 240;

    private const float Edge = 16;
    private const float OverTalk = 8;

    private bool wasBelowPanel;
    private bool hadFallen;

    protected override void OnLateFrame()
    {
        var isBelowPanel = !PanelAccess.IsNoneOpen;
        if (isBelowPanel && !wasBelowPanel)
            EndLines();
        wasBelowPanel = isBelowPanel;
        var hasFallen = GameInstance.PlayingCharacterEntity is { } hero && hero.IsDead();
        if (hasFallen && !hadFallen)
            EndLines(isWaitingToo: true); // nothing of it matters any more
        hadFallen = hasFallen;
        var lines = default(Vector2);
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            if (Transform.Children[i] is not RectTransform { GameObject.ActiveSelf: true } line)
                continue;
            if (isBelowPanel && lines.Y > 0)
                line.GameObject.Destroy();
            else
                lines = new(Math.Max(lines.X, line.WorldRect.Width), lines.Y + line.WorldRect.Height);
        }
        if (lines.Y <= 0)
            return;
        var scale = Canvas.ScreenScale;
        var left = Math.Max(Edge * scale, (Screen.Width - lines.X) / 2);
        // Those of a house reach further down. Beside the map there is no room, but below it.
        var (beside, talk) = (left, TalkPlace.Top / scale);
        while (talk == 0 && beside > Edge * scale && PanelAccess.IsAnyOver(new(beside, Lowest * scale, lines.X, lines.Y)))
            beside -= Edge * scale;
        var hasRoom = beside > Edge * scale;
        if (hasRoom)
            left = beside;
        var height = talk > 0 ? talk + OverTalk : !isBelowPanel ? FindHeight(left, lines, scale, hasFallen ? AboveWaysBack : Highest) : hasRoom ? Lowest : BelowMap;
        ((RectTransform)Transform).AnchoredPosition = new((left + (lines.X - Screen.Width) / 2) / scale, height);
    }

    // What was said about the world doesn't cut into a talk.
    private void EndLines(bool isWaitingToo = false)
    {
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            if (Transform.Children[i].GameObject is var line && (line.ActiveSelf || isWaitingToo))
                line.Destroy();
        }
    }

    // Hints about the world stand there, too.
    private static float FindHeight(float left, Vector2 lines, float scale, float highest)
    {
        var height = Lowest;
        while (height < highest && CoversNames.IsAnyOver(new(left, height * scale, lines.X, lines.Y), exceptHidden: true))
            height += Step;
        return height;
    }
}
