/*
 * Translates stored key codes to keys, mouse buttons and bindings, and keys back to codes. Both
 * directions are lookups in two tables made once by the static initializers: MakeKeys lists the
 * codes, and MakeCodes turns that list round. Several codes may mean one key, so a code taken
 * there and back can come out as another: 33 for '!' gives Digit1, and Digit1 gives 49 for '1'. A
 * code or key that isn't listed gives a default value instead of an exception.
 */
using Engine.Devices;

namespace Torvane;

/// <summary>
/// Key codes, as stored bindings have them, and the keys of a keyboard. Codes below 256 are those of letters; a code
/// for a shifted sign means the key that carries it on a US keyboard.
/// </summary>
public static partial class KeyConvertUtils
{
    private const int FirstMouseButton = 323;

    private static readonly Dictionary<int, Key> keys = MakeKeys();
    /// <summary>
    /// Has to stay below keys: static fields are filled in the order of the text, and MakeCodes
    /// reads the other table.
    /// </summary>
    private static readonly Dictionary<Key, int> codes = MakeCodes();

    public static Key KeyCodeToKey(int keyCode) => keys.GetValueOrDefault(keyCode);

    public static int KeyToKeyCode(Key key) => codes.GetValueOrDefault(key);

    public static bool IsMouseButton(int keyCode) => keyCode is >= FirstMouseButton and <= 329;

    public static bool TryGetMouseButtonControl(int keyCode, out MouseButton buttonControl)
    {
        // Assigned whatever the code is, so it means something only when the method returns true.
        buttonControl = (MouseButton)(keyCode - FirstMouseButton);
        return Mouse.IsPresent && buttonControl is MouseButton.Left or MouseButton.Right or MouseButton.Middle;
    }

    public static bool TryGetKeyboardKeyControl(int keyCode, out Key keyControl)
    {
        keyControl = KeyCodeToKey(keyCode);
        return Keyboard.IsPresent && keyControl != Key.None;
    }

    /// <summary>
    /// Doesn't ask whether a device is present, so bindings can be made without one. Null means
    /// that the code has neither a button nor a key; 323 to 325 become the mouse buttons 0 to 2.
    /// </summary>
    internal static InputBinding? ToBinding(int keyCode) =>
        keyCode is >= FirstMouseButton and < FirstMouseButton + 3
            ? InputBinding.ForMouse((MouseButton)(keyCode - FirstMouseButton))
            : KeyCodeToKey(keyCode) is var key and not Key.None
                ? InputBinding.ForKey(key)
                : null;

    private static Dictionary<int, Key> MakeKeys()
    {
        var made = new Dictionary<int, Key>
        {
            [8] = Key.Backspace,
            [9] = Key.Tab,
            [13] = Key.Enter,
            [19] = Key.Pause,
            [27] = Key.Escape,
            [32] = Key.Space,
            [127] = Key.Delete,
            [266] = Key.NumpadPeriod,
            [267] = Key.NumpadDivide,
            [268] = Key.NumpadMultiply,
            [269] = Key.NumpadMinus,
            [270] = Key.NumpadPlus,
            [271] = Key.NumpadEnter,
            [272] = Key.NumpadEquals,
            [273] = Key.UpArrow,
            [274] = Key.DownArrow,
            [275] = Key.RightArrow,
            [276] = Key.LeftArrow,
            [277] = Key.Insert,
            [278] = Key.Home,
            [279] = Key.End,
            [280] = Key.PageUp,
            [281] = Key.PageDown,
            [300] = Key.NumLock,
            [301] = Key.CapsLock,
            [302] = Key.ScrollLock,
            [303] = Key.RightShift,
            [304] = Key.LeftShift,
            [305] = Key.RightCtrl,
            [306] = Key.LeftCtrl,
            [307] = Key.RightAlt,
            [308] = Key.LeftAlt,
            [309] = Key.RightMeta,
            [310] = Key.LeftMeta,
            [311] = Key.LeftMeta,
            [312] = Key.RightMeta,
            [313] = Key.RightAlt,
            [316] = Key.PrintScreen,
            [319] = Key.ContextMenu,
        };
        // Counts on the letters following each other in Key as they do in the character set: 'a' +
        // 25 is 122 and gives Key.A + 25. Digits, numpad and function keys below rely on the same.
        for (var i = 0; i < 26; i++)
            made['a' + i] = Key.A + i;
        for (var i = 0; i < 10; i++)
        {
            made['0' + i] = Key.Digit0 + i;
            made[256 + i] = Key.Numpad0 + i;
        }
        for (var i = 0; i < 12; i++)
            made[282 + i] = Key.F1 + i;
        Add("`~", Key.Backquote);
        Add("-_", Key.Minus);
        Add("=+", Key.Equals);
        Add("[{", Key.LeftBracket);
        Add("]}", Key.RightBracket);
        Add("\\|", Key.Backslash);
        Add(";:", Key.Semicolon);
        Add("'\"", Key.Quote);
        Add(",<", Key.Comma);
        Add(".>", Key.Period);
        Add("/?", Key.Slash);
        // The position is the digit: ')' at 0 belongs to Digit0, '!' at 1 to Digit1.
        const string AboveDigits = ")!@#$%^&*(";
        for (var i = 0; i < AboveDigits.Length; i++)
            made[AboveDigits[i]] = Key.Digit0 + i;
        return made;

        void Add(string signs, Key key)
        {
            foreach (var sign in signs)
                made[sign] = key;
        }
    }

    // The sign without shift stands for its key.
    private static Dictionary<Key, int> MakeCodes()
    {
        var made = new Dictionary<Key, int>();
        // These go first because the pass below takes the lowest code, and that would be the
        // shifted sign for some keys: '"' is 34, but the quote key should give 39. Each sign here
        // must be in the table above, or the lookup throws.
        const string Plain = "`-=[]\\;',./0123456789";
        foreach (var sign in Plain)
            made[keys[sign]] = sign;
        // Ascending, and TryAdd keeps what is there, so the lowest code wins among equals:
        // RightAlt gets 307 and not 313.
        foreach (var (code, key) in keys.OrderBy(pair => pair.Key))
        {
            if (key != Key.ContextMenu)
                made.TryAdd(key, code);
        }
        return made;
    }
}
