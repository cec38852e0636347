using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>While a lesson points at something most keys do nothing. Whoever presses one reads beside it what is waited for.</summary>
[HookOrder(LateFrame = 22)] // when the frame stands
public sealed class FocusReminder : Component
{
    private const double TimeToFollow = 0.3; // the key may be the one that is waited for, or end the lesson
    private const double TimeToRead = 4;
    private const float Edge = 16;

    [Authored] private RectTransform note = null!;

    private RectTransform? framed;
    private double pressedAt = double.NegativeInfinity;

    protected override void OnLateFrame()
    {
        var target = Get<FocusSystem>()!.Target;
        if (target != framed || DialogueSystemPopup.Instance is not null)
            (framed, pressedAt) = (target, double.NegativeInfinity);
        else if (target is not null && Keyboard.IsTouched && IsAnyPressed())
            pressedAt = Time.UnscaledNow - pressedAt < TimeToRead ? Time.UnscaledNow - TimeToFollow : Time.UnscaledNow;
        var isRead = Time.UnscaledNow - pressedAt is >= TimeToFollow and < TimeToRead;
        note.GameObject.SetActive(isRead);
        if (isRead)
            PutBeside(target!.WorldRect);
    }

    private static bool IsAnyPressed()
    {
        for (var key = Key.None + 1; key <= Key.F12; key++)
        {
            if (Keyboard.WentDown(key) && key is not (Key.Escape or (>= Key.LeftShift and <= Key.RightMeta)))
                return true;
        }
        return false;
    }

    // Where there is more room.
    private void PutBeside(Rectangle frame)
    {
        LayoutQueue.Run();
        var (size, edge) = (note.WorldRect, Edge * Canvas.ScreenScale);
        var (half, middle) = (size.Width / 2 + edge, frame.Centre);
        note.Position = new(
            Math.Clamp(middle.X, half, Math.Max(half, Screen.Width - half)),
            middle.Y < Screen.Height / 2f ? frame.Top + size.Height + edge / 2 : frame.Y - size.Height - edge / 2,
            note.Position.Z);
    }
}
