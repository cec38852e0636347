using System.Numerics;

namespace Engine.Devices;

public enum MouseButton
{
    Left,
    Right,
    Middle,
}

public static class Mouse
{
    private static readonly ButtonStates buttons = new(3);
    private static Vector2 moveNext;
    private static Vector2 scrollNext;

    public static bool IsPresent { get; set; }

    /// <summary>Pixels from the bottom left of the window.</summary>
    public static Vector2 Position { get; private set; }

    /// <summary>Pixels moved since the last frame, up and right positive; also while the pointer is locked.</summary>
    public static Vector2 Move { get; private set; }

    /// <summary>Notches turned since the last frame, away from the player positive.</summary>
    public static Vector2 Scroll { get; private set; }

    /// <summary>The pointer is hidden and stays in the middle; only <see cref="Move"/> tells of the mouse.</summary>
    public static bool IsLocked { get; set; }

    public static bool IsPointerVisible { get; set; } = true;

    public static bool IsHeld(MouseButton button) => buttons.IsHeld((int)button);

    public static bool WentDown(MouseButton button) => buttons.WentDown((int)button);

    public static bool WentUp(MouseButton button) => buttons.WentUp((int)button);

    /// <summary>Reported by the window or a test; hooks see it from the next frame on.</summary>
    public static void Set(MouseButton button, bool held)
    {
        IsPresent = true;
        buttons.Set((int)button, held);
    }

    public static void MoveTo(Vector2 position)
    {
        // Where it turns up first is no movement.
        if (IsPresent)
            moveNext += position - Position;
        IsPresent = true;
        Position = position;
    }

    public static void MoveBy(Vector2 distance) => moveNext += distance;

    public static void Turn(Vector2 notches) => scrollNext += notches;

    public static void ReleaseAll() => buttons.ReleaseAll();

    internal static void Advance()
    {
        Move = moveNext;
        Scroll = scrollNext;
        moveNext = scrollNext = default;
    }

    internal static void Reset()
    {
        IsPresent = IsLocked = false;
        IsPointerVisible = true;
        Position = default;
        buttons.Reset();
        Advance();
        Advance();
    }
}
