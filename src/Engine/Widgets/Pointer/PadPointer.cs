using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

/// <summary>
/// While widgets have the gamepad it is a mouse, too, for dragging and for whatever arrows don't lead to: the right stick moves
/// the pointer, the triggers scroll. The pointer goes along with the focus, so that tips show and a right click meets it.
/// </summary>
public static class PadPointer
{
    // Of the screen's height, in a second.
    private const float Speed = 1.2f;
    private const float NotchesPerSecond = 12;

    private static Vector2 at;
    private static bool hasMoved;
    private static bool isLeftHeld;
    private static bool isRightHeld;

    /// <summary>For the window, which has to bring the system's pointer there.</summary>
    public static bool TryTakeMove(out Vector2 pixel)
    {
        pixel = at;
        var isNew = hasMoved;
        hasMoved = false;
        return isNew;
    }

    internal static bool IsAt(Vector2 pixel) => Vector2.DistanceSquared(at, pixel) < 2;

    internal static void Run()
    {
        var pad = Gamepads.First;
        Press(pad, PadButton.South, MouseButton.Left, ref isLeftHeld, !Focus.IsVisible);
        Press(pad, PadButton.West, MouseButton.Right, ref isRightHeld, true);
        if (Gamepads.Use != PadUse.Menu || !Gamepads.AreUsed)
            return;
        Mouse.Turn(new Vector2(0, (pad.Get(PadAxis.LeftTrigger) - pad.Get(PadAxis.RightTrigger)) * NotchesPerSecond * Time.UnscaledDelta));
        var push = pad.RightStick;
        if (push != Vector2.Zero)
        {
            if (Focus.IsVisible)
                Focus.Set(Focus.Current, isVisible: false);
            MoveTo((IsAt(Mouse.Position) ? at : Mouse.Position) + push * push.Length() * Speed * Screen.Height * Time.UnscaledDelta);
        }
        else if (Focus.IsVisible && Focus.Current is { Transform: RectTransform focused } && !isLeftHeld)
        {
            MoveTo(focused.WorldRect.Centre);
        }
    }

    internal static void Reset() => (at, hasMoved, isLeftHeld, isRightHeld) = (default, false, false, false);

    private static void MoveTo(Vector2 pixel)
    {
        pixel = Vector2.Clamp(pixel, Vector2.Zero, new Vector2(Screen.Width - 1, Screen.Height - 1));
        if (at == pixel && IsAt(Mouse.Position))
            return;
        at = pixel;
        hasMoved = true;
        Mouse.MoveTo(pixel);
    }

    private static void Press(Gamepad pad, PadButton button, MouseButton mouse, ref bool isHeld, bool isWanted)
    {
        if (isHeld == (isHeld ? pad.IsHeld(button) : isWanted && pad.WentDown(button) && pad.IsFor(button, PadUse.Menu)))
            return;
        isHeld = !isHeld;
        Mouse.Set(mouse, isHeld);
    }
}
