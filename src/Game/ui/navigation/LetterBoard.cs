/*
 * Turns a choice on a grid of keys into keyboard input for the active text field. Each frame
 * OnFrame checks whether the board is wanted, builds or refreshes the keys when that changes, and
 * then follows the text, moves the choice and handles presses. The chosen key is an index into one
 * list: letters first, then the special keys, then ten keys for marked letters. Those ten come
 * last in the list but are shown first, and the code that turns an index into a row relies on this
 * order.
 */
using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Writes with a gamepad. It is there while a text is typed by somebody who holds one. In Vietnamese a row above the others has
/// what the last letter becomes with other marks.
/// </summary>
public sealed class LetterBoard : Component
{
    private const string Letters = "1234567890qwertyuiopasdfghjkl'zxcvbnm,.?/!@-_:";
    private const int Columns = 10;
    private const float SecondsBetweenMoves = 0.18f;
    private const float RoomForButton = 16;
    private const float WordSize = 14;

    // With the buttons that do the same wherever one is on the board. Some are named in the player's language.
    private static readonly (string Name, Key Key, PadButton? Button)[] others =
        [("Aa", Key.LeftShift, null), ("TEXT_BLANK_KEY", Key.Space, PadButton.North), ("TEXT_DELETE_KEY", Key.Backspace, PadButton.West), ("OK", Key.Enter, PadButton.Start)];

    [Authored] private GameObject board = null!;
    [Authored] private Image keyTemplate = null!;

    /// <summary>Tones are only there once the letter is: who looks for them reads it.</summary>
    [Authored] private GameObject marksFollow = null!;

    [Authored] private Colour plain;
    [Authored] private Colour chosenColour;
    [Authored] private Colour ink;
    [Authored] private Colour chosenInk;

    /// <summary>
    /// 46 letters and 4 others make 50, five full rows of ten. The sum must stay a multiple of
    /// Columns, because Move divides by it and takes the marked letters to start a row of their
    /// own.
    /// </summary>
    private static int PlainKeys => Letters.Length + others.Length;

    private readonly List<Image> keys = [];
    private int chosen = Columns; // q
    private bool isShifted;
    /// <summary>
    /// The character before the caret when marked was last worked out, in its own case; WriteMarked
    /// takes the case from it.
    /// </summary>
    private char written;
    /// <summary>
    /// Empty until FollowText first runs, which keeps that run from returning early.
    /// </summary>
    private string marked = "";
    private double nextMove;

    protected override void OnFrame()
    {
        var isWanted = Gamepads.AreUsed && Focus.IsTyping;
        // AreForLetters doubles as the memory of the last state, so the setup runs only on a
        // change. Names are written again each time because the language may have changed.
        if (isWanted != Gamepads.AreForLetters)
        {
            Gamepads.AreForLetters = isWanted;
            if (keys.Count == 0)
                MakeKeys();
            NameOthers();
            ShowMarked(LocalizeManager.Instance.CurrentLanguage == ELanguage.VN);
            board.SetActive(isWanted);
        }
        if (!isWanted)
            return;
        FollowText();
        Move();
        if (WentDown(PadButton.South))
        {
            // Indices from 50 on are marked letters, 46 to 49 the others; index 47, say, is
            // others[1], the space.
            if (chosen >= PlainKeys)
                WriteMarked(marked[chosen - PlainKeys]);
            else
                Press(chosen < Letters.Length ? Key.None : others[chosen - Letters.Length].Key);
        }
        else if (WentDown(PadButton.East))
            Focus.Set(null);
        else
        {
            foreach (var (_, key, button) in others)
            {
                if (button is { } own && WentDown(own))
                    Press(key);
            }
        }
    }

    /// <summary>
    /// Cleared so that the next enabled frame that wants the board sees a change and sets it up
    /// again.
    /// </summary>
    protected override void OnDisabled() => Gamepads.AreForLetters = false;

    // Not the press that has led into the field.
    private static bool WentDown(PadButton button) => Gamepads.First.WentDown(button) && Gamepads.First.IsFor(button, PadUse.Letters);

    private void Press(Key key)
    {
        switch (key)
        {
            case Key.None:
                Keyboard.Type(isShifted ? char.ToUpperInvariant(Letters[chosen]) : Letters[chosen]);
                break;
            case Key.LeftShift:
                isShifted = !isShifted;
                for (var i = 0; i < Letters.Length; i++)
                    Write(keys[i], $"{(isShifted ? char.ToUpperInvariant(Letters[i]) : Letters[i])}");
                break;
            case Key.Space:
                Keyboard.Type(' ');
                break;
            case Key.Backspace:
                Keyboard.Repeat(Key.Backspace);
                break;
            default:
                Keyboard.Set(key, true);
                Keyboard.Set(key, false);
                break;
        }
    }

    private void NameOthers()
    {
        for (var i = 0; i < others.Length; i++)
            Write(keys[Letters.Length + i], LocalizeManager.Instance.TryGetText(others[i].Name, out var name) ? name : others[i].Name);
    }

    private void ShowMarked(bool isWanted)
    {
        for (var i = PlainKeys; i < keys.Count; i++)
            keys[i].GameObject.SetActive(isWanted);
        marksFollow.SetActive(isWanted && marked is "" or VietnameseLetters.Plain);
        // The marked keys are hidden now, so a choice among them goes back to q.
        if (!isWanted && chosen >= PlainKeys)
            Choose(Columns);
    }

    private void FollowText()
    {
        // With a selection, no active field or the caret at the start, a space stands for no
        // letter.
        var last = InputField.Active is { Selection: (var from, var to) } field && from == to && to > 0 ? field.Text[to - 1] : ' ';
        if (last == written && marked != "")
            return;
        written = last;
        marked = VietnameseLetters.FindAlike(char.ToLowerInvariant(last));
        if (marked == "")
            marked = VietnameseLetters.Plain;
        marksFollow.SetActive(marked == VietnameseLetters.Plain && keys[^1].GameObject.ActiveSelf);
        for (var i = PlainKeys; i < keys.Count; i++)
        {
            var isThere = i - PlainKeys < marked.Length;
            keys[i].IsEnabled = isThere;
            Write(keys[i], isThere ? $"{marked[i - PlainKeys]}" : "");
        }
        // A shorter list may end before the choice: with 5 letters, choice 57 becomes 54. This
        // keeps marked[chosen - PlainKeys] in range.
        if (chosen - PlainKeys >= marked.Length)
            Choose(PlainKeys + marked.Length - 1);
    }

    /// <summary>In place of the last letter, if it is one that has marks.</summary>
    private void WriteMarked(char letter)
    {
        var replaces = marked != VietnameseLetters.Plain;
        // Selecting the letter before the caret lets the typed one take its place. The new one
        // keeps that letter's case, while the plain list follows Shift.
        if (replaces && InputField.Active is { Selection.To: var end } field)
            field.Select(end - 1, end);
        Keyboard.Type((replaces ? char.IsUpper(written) : isShifted) ? char.ToUpperInvariant(letter) : letter);
    }

    private void Move()
    {
        var pad = Gamepads.First;
        var (x, y) = (Step(PadButton.Right, PadButton.Left, pad.LeftStick.X), Step(PadButton.Down, PadButton.Up, -pad.LeftStick.Y));
        // Letting go clears the wait, so a fresh press moves at once while a held one repeats
        // every 0.18 seconds.
        if (x == 0 && y == 0)
            nextMove = 0;
        if (x == 0 && y == 0 || Time.UnscaledNow < nextMove)
            return;
        nextMove = Time.UnscaledNow + SecondsBetweenMoves;
        var rows = (keys[^1].GameObject.ActiveSelf ? keys.Count : PlainKeys) / Columns;
        // Wraps both ways: up from row 0 with 6 rows gives (0 - 1 + 6) % 6 = 5, the marked row
        // that is shown on top.
        var row = (chosen / Columns + y + rows) % rows;
        var filled = row * Columns < PlainKeys ? Columns : marked.Length;
        // Sideways wraps within the row: right from p (19) gives (9 + 1 + 10) % 10 = 0, so q (10).
        // Up and down keep the column, cut to the last filled key, and win over sideways when both
        // are held.
        Choose(row * Columns + (y == 0 ? (chosen % Columns + x + filled) % filled : Math.Min(chosen % Columns, filled - 1)));

        int Step(PadButton more, PadButton less, float stick) =>
            pad.IsHeld(more) || stick > 0.6f ? 1 : pad.IsHeld(less) || stick < -0.6f ? -1 : 0;
    }

    private void Choose(int key)
    {
        Mark(false);
        chosen = key;
        Mark(true);
    }

    private void Mark(bool isChosen)
    {
        keys[chosen].Colour = isChosen ? chosenColour : plain;
        foreach (var label in keys[chosen].GameObject.GetAllInChildren<Label>(includeInactive: true))
            label.Colour = isChosen ? chosenInk : ink;
    }

    // Few ever need them.
    private void MakeKeys()
    {
        foreach (var letter in Letters)
            Add($"{letter}");
        foreach (var (name, _, button) in others)
        {
            var key = Add(name);
            if (button is not { } own)
                continue;
            var word = key.GameObject.GetInChildren<Label>(includeInactive: true)!;
            (word.Rect.Margins, word.Size) = (new(0, 0, 0, RoomForButton), WordSize);
            var below = key.Transform.Find("Button")!.GameObject;
            below.SetActive(true);
            below.Get<Label>()!.Text = PadNames.NameOf(own);
        }
        // Appended to the list as 50 to 59 but moved to the front of the board.
        for (var i = 0; i < Columns; i++)
            Add("").Transform.SiblingIndex = i;
        Choose(chosen);
    }

    private Image Add(string name)
    {
        var key = keyTemplate.Copy(board);
        key.GameObject.SetActive(true);
        key.Colour = plain;
        Write(key, name);
        keys.Add(key);
        return key;
    }

    private static void Write(Image key, string name) => key.GameObject.GetInChildren<Label>(includeInactive: true)!.Text = name;
}
