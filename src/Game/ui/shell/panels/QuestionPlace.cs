using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What others ask stands beside the middle. While a panel lies there, or somebody's words, it's a single line above all panels, where no
/// press that was meant for them answers it, and further questions wait behind it.
/// </summary>
public sealed class QuestionPlace : Component
{
    private const float Above = 8; // to the edge of the picture
    private const float AboveLow = 2;
    private const float WidestLine = 720;

    private RectTransform rect = null!;
    private Vector2 home;
    private Vector2 room;

    protected override void OnCreated()
    {
        rect = (RectTransform)Transform;
        (home, room) = (rect.AnchoredPosition, rect.Size);
    }

    protected override void OnLateFrame()
    {
        var isDead = GameInstance.PlayingCharacterEntity is { } player && player.IsDead(); // and reads what he can do about it
        var ownPlace = FindOnScreen(home, room);
        var isBusy = rect.ChildCount > 0 && (isDead || PanelAccess.IsPressedAt(ownPlace, Transform) || DialogueSystemPopup.IsAt(ownPlace));
        // Most panels begin right below the edge.
        var isLow = isBusy && PanelAccess.IsPressedAt(FindOnScreen(new(0, -Above), new(WidestLine, QuestionLine.Height)), Transform);
        (rect.AnchoredPosition, rect.Size) = isBusy ? (new(0, isLow ? -AboveLow : -Above), room with { X = WidestLine }) : (home, room);
        var hasTurn = true;
        foreach (var child in rect.Children)
        {
            if (!child.GameObject.ActiveSelf)
                continue;
            child.GameObject.Get<QuestionLine>()?.Lay(isBusy, isLow);
            var group = child.GameObject.GetOrAdd<WidgetGroup>();
            group.Opacity = hasTurn ? 1 : 0;
            if (!hasTurn)
                group.TakesPointer = false; // its FreshPage gives that back
            hasTurn &= !isBusy;
        }
    }

    private static Rectangle FindOnScreen(Vector2 top, Vector2 size)
    {
        var scale = Canvas.ScreenScale;
        var (width, height) = (size.X * scale, size.Y * scale);
        return new(Screen.Width / 2f + top.X * scale - width / 2, Screen.Height + top.Y * scale - height, width, height);
    }
}
