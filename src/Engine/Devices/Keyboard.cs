namespace Engine.Devices;

public static class Keyboard
{
    private static readonly ButtonStates keys = new((int)Key.F12 + 1);
    private static readonly List<int> typedNext = [];
    private static readonly List<int> typed = [];
    private static readonly List<Key> repeatedNext = [];
    private static readonly List<Key> repeated = [];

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
        if (key != Key.None)
            keys.Set((int)key, held);
    }

    internal static bool IsTouched => keys.HasChanged;

    public static void Type(int letter) => typedNext.Add(letter);

    public static void Repeat(Key key) => repeatedNext.Add(key);

    public static void ReleaseAll() => keys.ReleaseAll();

    /// <summary>The letters of a text that ends in this frame aren't for the game, also where several came in one long frame.</summary>
    internal static void ForgetLetters()
    {
        for (var key = Key.A; key <= Key.Space; key++)
            keys.Forget((int)key);
    }

    internal static void Advance()
    {
        keys.Advance();
        typed.Clear();
        typed.AddRange(typedNext);
        typedNext.Clear();
        repeated.Clear();
        repeated.AddRange(repeatedNext);
        repeatedNext.Clear();
    }

    internal static void Reset()
    {
        IsPresent = false;
        Advance();
        Advance();
        keys.Reset();
    }
}
