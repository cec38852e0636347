/*
 * Carries the state of the window's devices over to the engine's Keyboard, Mouse and Gamepads.
 * Read is called once a frame and handles keyboard, mouse and pads in that order; without focus it
 * releases everything once and reads nothing. Keys and mouse buttons come both as queued events,
 * which keep short presses and their order, and as polled state. The fields remember what was last
 * applied to the window or reported, so that only differences are passed on. Heights are flipped
 * on the way, as the engine counts them from the bottom.
 */
using System.Numerics;
using Engine.Devices;
using Engine.Widgets;
using Raylib_cs;
using MouseButton = Engine.Devices.MouseButton;

namespace Desktop;

/// <summary>Reports the window's keyboard, mouse and gamepads to the engine once a frame.</summary>
internal sealed class DeviceReader
{
    /// <summary>
    /// Built once from the names of both enums; Find and the polling of held keys share it.
    /// </summary>
    private static readonly (Key Key, KeyboardKey Code)[] keys = [.. MatchKeys()];

    private static readonly (PadButton Button, GamepadButton Code)[] padButtons =
    [
        (PadButton.South, GamepadButton.RightFaceDown),
        (PadButton.East, GamepadButton.RightFaceRight),
        (PadButton.West, GamepadButton.RightFaceLeft),
        (PadButton.North, GamepadButton.RightFaceUp),
        (PadButton.LeftShoulder, GamepadButton.LeftTrigger1),
        (PadButton.RightShoulder, GamepadButton.RightTrigger1),
        (PadButton.LeftTrigger, GamepadButton.LeftTrigger2),
        (PadButton.RightTrigger, GamepadButton.RightTrigger2),
        (PadButton.Select, GamepadButton.MiddleLeft),
        (PadButton.Start, GamepadButton.MiddleRight),
        (PadButton.Home, GamepadButton.Middle),
        (PadButton.LeftStick, GamepadButton.LeftThumb),
        (PadButton.RightStick, GamepadButton.RightThumb),
        (PadButton.Up, GamepadButton.LeftFaceUp),
        (PadButton.Down, GamepadButton.LeftFaceDown),
        (PadButton.Left, GamepadButton.LeftFaceLeft),
        (PadButton.Right, GamepadButton.LeftFaceRight),
    ];

    /// <summary>
    /// Indexed by the engine's MouseButton, so the values of the buttons reported must lie within 0
    /// to 2.
    /// </summary>
    private readonly bool[] wasDown = new bool[3];

    /// <summary>
    /// Both queues are filled and emptied within one call of ReadKeyboard.
    /// </summary>
    private readonly Queue<int> pressed = [];
    private readonly Queue<int> letters = [];
    /// <summary>
    /// What the window was last told, as opposed to Mouse.IsLocked, which is what the engine wants
    /// now.
    /// </summary>
    private bool isLocked;
    private bool isHidden;
    private PointerShape shape;
    private bool hadFocus = true;

    public void Read()
    {
        if (!Raylib.IsWindowFocused())
        {
            // A key that is let go elsewhere would stay down for ever.
            if (hadFocus)
                ReleaseAll();
            hadFocus = false;
            // Clicks from the time without focus would otherwise be replayed when it comes back.
            ButtonEvents.Clear();
            return;
        }
        hadFocus = true;
        ReadKeyboard();
        ReadMouse();
        for (var i = 0; i < Gamepads.All.Count; i++)
            ReadGamepad(i, Gamepads.All[i]);
    }

    private void ReadKeyboard()
    {
        Keyboard.IsPresent = true;
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            letters.Enqueue(letter);
        // Keys that were pressed and let go within one frame are only in this queue, some several times.
        var lettersToCome = 0;
        // Counting the keys that should give a letter tells how many letters belong to keys still
        // to come.
        for (var code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            pressed.Enqueue(code);
            lettersToCome += IsLetter(code) ? 1 : 0;
        }
        // Keys and letters come apart, but whether a letter was typed before an Enter or after it matters.
        while (pressed.TryDequeue(out var code))
        {
            // Types the letters of earlier keys before this key goes down. For a, Enter, b there
            // are two letters and the count is 2: at A nothing is typed and the count falls to 1,
            // at Enter one letter may remain, so a is typed first, and b follows after the loop.
            TypeUntil(lettersToCome);
            var key = Find(code);
            // Going up first makes each queued press a new one, even if the key was already down.
            Keyboard.Set(key, false);
            Keyboard.Set(key, true);
            lettersToCome -= IsLetter(code) ? 1 : 0;
        }
        TypeUntil(0);
        // The polled state has the last word: a key that was pressed and let go within the frame
        // goes up again here.
        foreach (var (key, code) in keys)
        {
            Keyboard.Set(key, Raylib.IsKeyDown(code));
            if (Raylib.IsKeyPressedRepeat(code))
                Keyboard.Repeat(key);
        }
    }

    private void TypeUntil(int left)
    {
        while (letters.Count > left)
            Keyboard.Type(letters.Dequeue());
    }

    /// <summary>
    /// Covers the keys that usually type something, including the number pad up to plus but not its
    /// Enter. A key missing here would let its letter slip in front of the next key.
    /// </summary>
    private static bool IsLetter(int code) => (KeyboardKey)code is >= KeyboardKey.Space and <= KeyboardKey.Grave or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    /// <summary>
    /// Codes without a counterpart in the engine give Key.None.
    /// </summary>
    private static Key Find(int code)
    {
        foreach (var (key, known) in keys)
        {
            if ((int)known == code)
                return key;
        }
        return Key.None;
    }

    private void ReadMouse()
    {
        // Has to be worked out before isLocked is brought up to date; it is true only in the frame
        // in which the lock ends.
        var isFreed = isLocked && !Mouse.IsLocked;
        if (Mouse.IsLocked != isLocked)
        {
            isLocked = Mouse.IsLocked;
            if (isLocked)
                Raylib.DisableCursor();
            else
                Raylib.EnableCursor();
            // EnableCursor also shows the cursor again. If the engine wants it hidden, the branch
            // below sees the difference in the next frame.
            isHidden = false;
        }
        else if (!isLocked && isHidden == Mouse.IsPointerVisible)
        {
            isHidden = !Mouse.IsPointerVisible;
            if (isHidden)
                Raylib.HideCursor();
            else
                Raylib.ShowCursor();
        }
        if (shape != Mouse.Shape)
        {
            shape = Mouse.Shape;
            Raylib.SetMouseCursor(shape switch
            {
                PointerShape.Hand => MouseCursor.PointingHand,
                PointerShape.Cross => MouseCursor.Crosshair,
                _ => MouseCursor.Default,
            });
        }
        // Comes before the current position is read, so that each click happens at its own pixel
        // and the pointer ends up where the mouse is now.
        var hasEvents = ReadButtonEvents();
        // The move is taken even while the mouse is locked, so that it isn't left waiting for the
        // moment of release.
        if (PadPointer.TryTakeMove(out var led) && !isLocked)
            Raylib.SetMousePosition((int)led.X, (int)FromTop(led).Y);
        if (isLocked)
            Mouse.MoveBy(Raylib.GetMouseDelta() * new Vector2(1, -1));
        else if (!isFreed) // it returns to its place only by the next frame
            Mouse.MoveTo(FromTop(Raylib.GetMousePosition()));
        Mouse.Turn(Raylib.GetMouseWheelMoveV());
        // The events may know more already than the library.
        if (hasEvents)
            return;
        Report(MouseButton.Left, Raylib.IsMouseButtonDown(Raylib_cs.MouseButton.Left));
        Report(MouseButton.Right, Raylib.IsMouseButtonDown(Raylib_cs.MouseButton.Right));
        Report(MouseButton.Middle, Raylib.IsMouseButtonDown(Raylib_cs.MouseButton.Middle));
    }

    // Only changes: a gamepad may hold the button meanwhile.
    private void Report(MouseButton button, bool isDown)
    {
        if (wasDown[(int)button] == isDown)
            return;
        wasDown[(int)button] = isDown;
        Mouse.Set(button, isDown);
    }

    /// <summary>
    /// Moves the pointer to where each change happened before reporting it; while locked the pixel
    /// means nothing and is ignored. A press and release within one frame thus both arrive, in
    /// order. True means that the caller must not poll the buttons in this frame.
    /// </summary>
    private bool ReadButtonEvents()
    {
        var isAny = false;
        while (ButtonEvents.TryTake(out var change))
        {
            isAny = true;
            if (!isLocked)
                Mouse.MoveTo(FromTop(change.Position));
            Report(change.Button, change.IsDown);
        }
        return isAny;
    }

    /// <summary>
    /// Works in both directions: at a height of 720, 100 becomes 620 and 620 becomes 100 again.
    /// </summary>
    private static Vector2 FromTop(Vector2 pixel) => new(pixel.X, Screen.Height - pixel.Y);

    private static void ReadGamepad(int index, Gamepad pad)
    {
        pad.IsPresent = Raylib.IsGamepadAvailable(index);
        if (!pad.IsPresent)
            return;
        foreach (var (button, code) in padButtons)
            pad.Set(button, Raylib.IsGamepadButtonDown(index, code));
        pad.Set(PadAxis.LeftX, Raylib.GetGamepadAxisMovement(index, GamepadAxis.LeftX));
        // The library counts a stick pushed up as negative, the engine as positive.
        pad.Set(PadAxis.LeftY, -Raylib.GetGamepadAxisMovement(index, GamepadAxis.LeftY));
        pad.Set(PadAxis.RightX, Raylib.GetGamepadAxisMovement(index, GamepadAxis.RightX));
        pad.Set(PadAxis.RightY, -Raylib.GetGamepadAxisMovement(index, GamepadAxis.RightY));
        // Triggers rest at -1.
        pad.Set(PadAxis.LeftTrigger, Raylib.GetGamepadAxisMovement(index, GamepadAxis.LeftTrigger) / 2 + 0.5f);
        // Halving and adding 0.5 maps -1 to 0, 0 to 0.5 and 1 to 1.
        pad.Set(PadAxis.RightTrigger, Raylib.GetGamepadAxisMovement(index, GamepadAxis.RightTrigger) / 2 + 0.5f);
    }

    private void ReleaseAll()
    {
        // Has to be forgotten together with the engine's state, or a button still held when focus
        // returns would look unchanged and never be reported.
        Array.Clear(wasDown);
        Keyboard.ReleaseAll();
        Mouse.ReleaseAll();
        foreach (var pad in Gamepads.All)
            pad.ReleaseAll();
    }

    // Most keys have the same name on both sides.
    private static IEnumerable<(Key, KeyboardKey)> MatchKeys()
    {
        foreach (var key in Enum.GetValues<Key>())
        {
            if (key == Key.None)
                continue;
            var name = key.ToString();
            // The digits rely on the library's codes being those of the characters: Digit7 gives
            // '0' + 7, which is 55, and so the name Seven. Both ranges need the engine's digits to
            // be numbered without gaps.
            var other = key switch
            {
                >= Key.Digit0 and <= Key.Digit9 => Enum.GetName((KeyboardKey)('0' + (key - Key.Digit0))),
                >= Key.Numpad0 and <= Key.Numpad9 => Enum.GetName(KeyboardKey.Kp0 + (key - Key.Numpad0)),
                Key.Backquote => nameof(KeyboardKey.Grave),
                Key.Quote => nameof(KeyboardKey.Apostrophe),
                Key.Equals => nameof(KeyboardKey.Equal),
                Key.LeftCtrl => nameof(KeyboardKey.LeftControl),
                Key.RightCtrl => nameof(KeyboardKey.RightControl),
                Key.LeftMeta => nameof(KeyboardKey.LeftSuper),
                Key.RightMeta => nameof(KeyboardKey.RightSuper),
                Key.ContextMenu => nameof(KeyboardKey.KeyboardMenu),
                Key.LeftArrow => nameof(KeyboardKey.Left),
                Key.RightArrow => nameof(KeyboardKey.Right),
                Key.UpArrow => nameof(KeyboardKey.Up),
                Key.DownArrow => nameof(KeyboardKey.Down),
                Key.NumpadEnter => nameof(KeyboardKey.KpEnter),
                Key.NumpadDivide => nameof(KeyboardKey.KpDivide),
                Key.NumpadMultiply => nameof(KeyboardKey.KpMultiply),
                Key.NumpadPlus => nameof(KeyboardKey.KpAdd),
                Key.NumpadMinus => nameof(KeyboardKey.KpSubtract),
                Key.NumpadPeriod => nameof(KeyboardKey.KpDecimal),
                Key.NumpadEquals => nameof(KeyboardKey.KpEqual),
                _ => name,
            };
            // A name the library doesn't have throws here, while the static table is being built,
            // and makes the whole class unusable. A new engine key with a different name therefore
            // needs a case above.
            yield return (key, Enum.Parse<KeyboardKey>(other!));
        }
    }
}
