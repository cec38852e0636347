/*
 * Closes the most recently enabled entry when the close button goes down. Entries push themselves
 * onto a static stack through Add, and OnFrame takes them off again, at most one being hidden for
 * each press.
 */
using Engine.Devices;

namespace Torvane;

public partial class UIStackManager : Component
{
    public const string CloseButton = "CloseUI";

    /// <summary>For questions, which are given up by Escape also where the game's own keys rest.</summary>
    public static bool IsGivenUp => InputManager.GetButtonDown(CloseButton) || Keyboard.WentDown(Key.Escape);

    private static readonly Stack<UIStackEntry> s_entries = [];

    public string closeButtonName = CloseButton;

    public static void Add(UIStackEntry entry) => s_entries.Push(entry);

    public void Clear() => s_entries.Clear();

    /// <summary>
    /// The static stack outlives this component, so entries left from before are dropped here.
    /// </summary>
    protected override void OnCreated() => Clear();

    protected override void OnFrame()
    {
        if (!InputManager.GetButtonDown(closeButtonName))
            return;
        while (s_entries.TryPop(out var entry))
        {
            // An entry that is gone may still be on the stack; it is passed over without using up
            // the press.
            if (!entry.Exists())
                continue;
            entry.Hide();
            return;
        }
    }
}
