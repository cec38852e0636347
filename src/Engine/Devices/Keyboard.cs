namespace Engine.Devices;

/// <summary>
/// What is typed and pressed, in its order: whatever follows a key that leads on, like Enter, waits for the next frame, so that it
/// reaches what that key has led to.
/// </summary>
public static class Keyboard
{
    private static readonly ButtonStates keys = new((int)Key.F12 + 1);
    private static readonly bool[] isDown = new bool[(int)Key.F12 + 1];
    private static readonly List<Report> reports = [];
    private static readonly List<int> typed = [];
    private static readonly List<Key> repeated = [];

    private enum ReportKind
    {
        Down,
        Up,
        Repeat,
        Letter,
    }

    public static bool IsPresent { get; set; }

    /// <summary>The Unicode letters typed since the last frame, in order.</summary>
    public static IReadOnlyList<int> Typed => typed;

    public static bool IsHeld(Key key) => keys.IsHeld((int)key);

    public static bool WentDown(Key key) => keys.WentDown((int)key);

    public static bool WentUp(Key key) => keys.WentUp((int)key);

    /// <summary>Went down, or repeats because it is held: what text fields move by.</summary>
    public static bool WentDownOrRepeats(Key key) => WentDown(key) || repeated.Contains(key);

    /// <summary>Reported by the window or a test; hooks see it from the next frame on.</summary>
    public static void Set(Key key, bool held)
    {
        IsPresent = true;
        if (key == Key.None || isDown[(int)key] == held)
            return;
        isDown[(int)key] = held;
        reports.Add(new(held ? ReportKind.Down : ReportKind.Up, (int)key));
    }

    public static void Type(int letter) => reports.Add(new(ReportKind.Letter, letter));

    public static void Repeat(Key key) => reports.Add(new(ReportKind.Repeat, (int)key));

    public static void ReleaseAll()
    {
        for (var key = Key.None + 1; key <= Key.F12; key++)
            Set(key, false);
    }

    /// <summary>Whether any key went down or up in this frame.</summary>
    public static bool IsTouched => keys.HasChanged;

    /// <summary>Also if somebody has taken the press.</summary>
    internal static bool IsDown(Key key) => keys.IsDown((int)key);

    /// <summary>Also if somebody had taken the press.</summary>
    internal static bool CameUp(Key key) => keys.CameUp((int)key);

    /// <summary>Nobody else hears of the key until it is pressed again.</summary>
    public static void Take(Key key) => keys.Take((int)key);

    /// <summary>What was pressed and typed in this frame is for nobody else. Keys like Shift only change what others mean.</summary>
    internal static void TakeAll(Key except = Key.None)
    {
        typed.Clear();
        for (var key = Key.None + 1; key <= Key.F12; key++)
        {
            if (key is < Key.LeftShift or > Key.RightMeta && key != except)
                Take(key);
        }
    }

    internal static void Advance()
    {
        typed.Clear();
        repeated.Clear();
        var read = 0;
        while (read < reports.Count)
        {
            var (kind, code) = reports[read++];
            if (kind == ReportKind.Letter)
                typed.Add(code);
            else if (kind == ReportKind.Repeat)
                repeated.Add((Key)code);
            else
                keys.Set(code, kind == ReportKind.Down);
            if (kind == ReportKind.Down && (Key)code is Key.Tab or Key.Enter or Key.NumpadEnter or Key.Escape)
                break;
        }
        reports.RemoveRange(0, read);
        keys.Advance();
    }

    internal static void Reset()
    {
        IsPresent = false;
        reports.Clear();
        typed.Clear();
        repeated.Clear();
        Array.Clear(isDown);
        keys.Reset();
    }

    private readonly record struct Report(ReportKind Kind, int Code);
}
