using Engine.Devices;

namespace Engine.Widgets;

/// <summary>Stands before everything else, like a question. Each press is for it as long as it is there.</summary>
public interface IKeyTaker
{
    /// <summary>In each frame, before the game's hooks. What isn't used here does nothing.</summary>
    void TakeKeys();

    /// <summary>Nobody else hears of anything. What isn't one, like a shop, only keeps the keys that it wants.</summary>
    bool IsQuestion => true;

    bool Wants(Key key) => true;
}

/// <summary>
/// Decides who hears of a key. A press does one thing: it is for the text that is being typed, else for what has the focus and
/// can use it, and while something stands before everything else, for that. Only what is left reaches the game's hooks.
/// </summary>
public static class KeyTakers
{
    // The newest is last.
    private static readonly List<IKeyTaker> takers = [];

    /// <summary>It hears of the next press, not of the one that has led to it.</summary>
    public static void Add(IKeyTaker taker)
    {
        takers.Remove(taker);
        takers.Add(taker);
    }

    public static void Remove(IKeyTaker taker) => takers.Remove(taker);

    internal static void Run()
    {
        var first = FindTopmost();
        var wasTyping = Focus.IsTyping;
        InputField.TakeKeys();
        Focus.Run(hasKeys: !wasTyping);
        // After the text, which it may be asking for.
        if (first is { IsQuestion: true } || !wasTyping)
            first?.TakeKeys();
        if (first is { IsQuestion: true })
        {
            Keyboard.TakeAll();
            Gamepads.TakeAll();
        }
        else if (wasTyping)
        {
            Keyboard.TakeAll(except: Key.Tab); // for the form that the field stands in
        }
        else if (first is not null && Keyboard.IsTouched)
        {
            for (var key = Key.None + 1; key <= Key.F12; key++)
            {
                if ((Keyboard.WentDown(key) || Keyboard.WentUp(key)) && first.Wants(key))
                    Keyboard.Take(key);
            }
        }
    }

    internal static void Reset() => takers.Clear();

    // The newest may have opened under another.
    private static IKeyTaker? FindTopmost()
    {
        IKeyTaker? topmost = null;
        var highest = int.MinValue;
        foreach (var taker in takers)
        {
            var order = taker is Component component ? Canvas.OrderAt(component.Transform) : 0;
            if (order >= highest)
                (topmost, highest) = (taker, order);
        }
        return topmost;
    }
}
