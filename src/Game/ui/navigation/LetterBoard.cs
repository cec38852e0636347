using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Writes with a gamepad. It is there while a text is typed by somebody who holds one.</summary>
public sealed class LetterBoard : Component
{
    private const string Letters = "1234567890qwertyuiopasdfghjkl'zxcvbnm,.?/!@-_:";
    private const int Columns = 10;
    private const float SecondsBetweenMoves = 0.18f;

    private static readonly (string Name, Key Key)[] others = [("Aa", Key.LeftShift), ("Space", Key.Space), ("Del", Key.Backspace), ("OK", Key.Enter)];

    [Authored] private GameObject board = null!;
    [Authored] private Image keyTemplate = null!;
    [Authored] private Colour plain;
    [Authored] private Colour chosenColour;

    private readonly List<Image> keys = [];
    private int chosen = Columns; // q
    private bool isShifted;
    private double nextMove;

    protected override void OnFrame()
    {
        var isWanted = Gamepads.AreUsed && Focus.IsTyping;
        if (isWanted != Gamepads.AreForLetters)
        {
            Gamepads.AreForLetters = isWanted;
            if (keys.Count == 0)
                MakeKeys();
            board.SetActive(isWanted);
        }
        if (!isWanted)
            return;
        Move();
        if (WentDown(PadButton.South))
            Press(chosen < Letters.Length ? Key.None : others[chosen - Letters.Length].Key);
        else if (WentDown(PadButton.West))
            Press(Key.Backspace);
        else if (WentDown(PadButton.North))
            Press(Key.Space);
        else if (WentDown(PadButton.Start))
            Press(Key.Enter);
        else if (WentDown(PadButton.East))
            Focus.Set(null);
    }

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

    private void Move()
    {
        var pad = Gamepads.First;
        var (x, y) = (Step(PadButton.Right, PadButton.Left, pad.LeftStick.X), Step(PadButton.Down, PadButton.Up, -pad.LeftStick.Y));
        if (x == 0 && y == 0)
            nextMove = 0;
        if (x == 0 && y == 0 || Time.UnscaledNow < nextMove)
            return;
        nextMove = Time.UnscaledNow + SecondsBetweenMoves;
        var rows = keys.Count / Columns;
        Choose((chosen / Columns + y + rows) % rows * Columns + (chosen + x + Columns) % Columns);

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
        keys[chosen].Transform.Find("Chosen")!.GameObject.SetActive(isChosen);
    }

    // Few ever need them.
    private void MakeKeys()
    {
        foreach (var letter in Letters)
            Add($"{letter}");
        foreach (var (name, _) in others)
            Add(name);
        Choose(chosen);
    }

    private void Add(string name)
    {
        var key = keyTemplate.Copy(board);
        key.GameObject.SetActive(true);
        key.Colour = plain;
        Write(key, name);
        keys.Add(key);
    }

    private static void Write(Image key, string name) => key.GameObject.GetInChildren<Label>(includeInactive: true)!.Text = name;
}
