using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

/// <summary>The one object that keys and the gamepad act on, and how they move on to the next.</summary>
public static class Focus
{
    private const float FirstRepeat = 0.4f;
    private const float NextRepeat = 0.12f;

    private static readonly (Key Key, PadButton Button, Vector2 Way, MoveDirection Direction)[] ways =
    [
        (Key.UpArrow, PadButton.Up, Vector2.UnitY, MoveDirection.Up),
        (Key.DownArrow, PadButton.Down, -Vector2.UnitY, MoveDirection.Down),
        (Key.LeftArrow, PadButton.Left, -Vector2.UnitX, MoveDirection.Left),
        (Key.RightArrow, PadButton.Right, Vector2.UnitX, MoveDirection.Right),
    ];

    private static MoveDirection? held;
    private static double nextMove;

    public static GameObject? Current { get; private set; }

    /// <summary>
    /// The focus is shown, and Enter presses what has it. After a click it isn't: Enter may open the chat without
    /// pressing the last button again.
    /// </summary>
    public static bool IsVisible { get; private set; }

    /// <summary>Off: keys and gamepad leave the widgets alone.</summary>
    public static bool TakesKeys { get; set; } = true;

    /// <summary>Off: arrow keys and the stick leave the focus where it is.</summary>
    public static bool SendsMoves { get; set; } = true;

    /// <summary>A text is being typed: the game's keys must rest.</summary>
    public static bool IsTyping => InputField.Active is not null;

    public static void Set(GameObject? item) => Set(item, isVisible: true);

    internal static void Set(GameObject? item, bool isVisible)
    {
        if (!item.Exists())
            item = null;
        IsVisible = isVisible;
        var before = Current;
        if (before == item)
        {
            item?.Get<Selectable>()?.RefreshFocus();
            return;
        }
        Current = item;
        Messages.Send<IFocus, int>(before, 0, static (target, _) => target.OnBlur());
        // The one that lost it may have chosen another.
        if (Current == item)
            Messages.Send<IFocus, int>(item, 0, static (target, _) => target.OnFocus());
    }

    /// <summary>A press beside the object with the focus takes the focus away.</summary>
    internal static void LeaveFor(GameObject? hit)
    {
        if (Current is null)
            return;
        for (var at = hit?.Transform; at is not null; at = at.Parent)
        {
            if (at.GameObject == Current)
                return;
        }
        Set(null);
    }

    internal static void Run(bool hasKeys)
    {
        if (Current is not null && (!Current.Exists() || !Current.ActiveInHierarchy))
            Set(null);
        // Somewhere the way has to begin.
        if (Current is null && hasKeys && Gamepads.AreUsed && Gamepads.AreForWidgets && FindMove() is { } first)
        {
            (held, nextMove) = (first, Time.UnscaledNow + FirstRepeat);
            Selectable.FindFirst()?.TakeFocus();
            return;
        }
        if (!TakesKeys || !hasKeys || Current is null)
        {
            held = null;
            return;
        }
        if (Keyboard.WentDown(Key.Escape) || Gamepads.First.WentDown(PadButton.East))
            Cancel();
        else if (IsVisible && (Keyboard.WentDown(Key.Enter) || Keyboard.WentDown(Key.NumpadEnter) || Gamepads.First.WentDown(PadButton.South)))
            Submit();
        else if (SendsMoves)
            RunMoves();
    }

    internal static void Reset()
    {
        Current = null;
        IsVisible = false;
        TakesKeys = SendsMoves = true;
        held = null;
    }

    private static MoveDirection? FindMove()
    {
        MoveDirection? wanted = null;
        var stick = Gamepads.First.LeftStick;
        foreach (var (key, button, way, direction) in ways)
        {
            if (Keyboard.IsDown(key) || Gamepads.First.IsHeld(button) || Vector2.Dot(stick, way) > 0.6f)
                wanted = direction;
        }
        return wanted;
    }

    private static void RunMoves()
    {
        var wanted = FindMove();
        if (wanted is null || wanted == held && Time.UnscaledNow < nextMove)
        {
            held = wanted;
            return;
        }
        nextMove = Time.UnscaledNow + (wanted == held ? NextRepeat : FirstRepeat);
        held = wanted;
        Messages.Send<IMove, MoveDirection>(Current, wanted.Value, static (target, direction) => target.OnMove(direction));
    }

    private static void Submit()
    {
        Keyboard.Take(Key.Enter);
        Keyboard.Take(Key.NumpadEnter);
        Messages.Send<ISubmit, int>(Current, 0, static (target, _) => target.OnSubmit());
    }

    private static void Cancel()
    {
        for (var at = Current?.Transform; at is not null; at = at.Parent)
        {
            if (at.GameObject.Get<ICancel>() is not { } target)
                continue;
            if (target.OnCancel())
                Keyboard.Take(Key.Escape);
            return;
        }
    }
}
