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
    /// <summary>With more than this, frames are too slow to show each change by itself.</summary>
    private const int MostWaiting = 16;

    private static readonly ButtonStates buttons = new(3);
    private static readonly bool[] reported = new bool[3];
    private static readonly Queue<Change> waiting = [];
    private static Vector2 lastPosition;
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

    public static PointerShape Shape { get; set; }

    public static bool IsHeld(MouseButton button) => buttons.IsHeld((int)button);

    public static bool WentDown(MouseButton button) => buttons.WentDown((int)button);

    public static bool WentUp(MouseButton button) => buttons.WentUp((int)button);

    /// <summary>Whether any button went down or up in this frame.</summary>
    public static bool IsTouched => buttons.HasChanged;

    /// <summary>Reported by the window or a test; hooks see it from the next frame on.</summary>
    public static void Set(MouseButton button, bool held)
    {
        IsPresent = true;
        if (reported[(int)button] == held)
            return;
        reported[(int)button] = held;
        waiting.Enqueue(new Change(lastPosition, button, held));
    }

    public static void MoveTo(Vector2 position)
    {
        // Where it turns up first is no movement.
        if (!IsPresent)
            Position = position;
        IsPresent = true;
        if (lastPosition == position)
            return;
        lastPosition = position;
        waiting.Enqueue(new Change(position));
    }

    public static void MoveBy(Vector2 distance) => moveNext += distance;

    public static void Turn(Vector2 notches) => scrollNext += notches;

    public static void ReleaseAll()
    {
        for (var button = MouseButton.Left; button <= MouseButton.Middle; button++)
            Set(button, false);
    }

    // What is pressed or let go between two frames is so where the pointer was then, not where it has got to meanwhile.
    internal static void Advance()
    {
        var before = Position;
        var (changed, pressed, isLate) = (0, 0, waiting.Count > MostWaiting);
        while (waiting.TryPeek(out var change))
        {
            var bit = change.Button is { } button ? 1 << (int)button : 0;
            if (!isLate && (bit == 0 ? changed != 0 : (pressed & bit) != 0))
                break;
            waiting.Dequeue();
            changed |= bit;
            pressed |= change.IsHeld ? bit : 0;
            Position = change.Position;
            if (bit != 0)
                buttons.Set((int)change.Button!, change.IsHeld);
        }
        buttons.Advance();
        Move = moveNext + Position - before;
        Scroll = scrollNext;
        moveNext = scrollNext = default;
    }

    internal static void Reset()
    {
        IsPresent = IsLocked = false;
        (IsPointerVisible, Shape) = (true, PointerShape.Arrow);
        waiting.Clear();
        Array.Clear(reported);
        Advance();
        Advance();
        Position = lastPosition = default;
        buttons.Reset();
    }

    private readonly record struct Change(Vector2 Position, MouseButton? Button = null, bool IsHeld = false);
}
