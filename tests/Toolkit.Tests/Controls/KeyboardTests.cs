/*
 * Drives an on-screen keyboard through a key table written as a content file, and checks the label
 * and the text sent. Open builds the dialog and fills the shared list of keys, so it has to run
 * before Press and Shown, which look there. Shown reads the label of the first key, KeyA.
 */
using Engine.Widgets;
using QEL;

public class KeyboardTests : EngineTest
{
    private const string Mark = "\u0E48";

    private readonly InputManager input;
    /// <summary>
    /// Keeps the order of the names in Open, so keys[0] is KeyA and keys[^1] is the button called
    /// unused.
    /// </summary>
    private readonly List<Button> keys = [];

    public KeyboardTests() => input = new GameObject("Input").Add<InputManager>();

    [Fact]
    public void KeysShowAndSendWhatTheTableSays()
    {
        // The second KeyA row with its x fields changes nothing, as the first one holds, and the
        // sixth field of the first is ignored.
        Open($"# name, English twice, Thai twice\r\nKeyA,a,A,\u0E1F,{Mark},more\nKeyA,x,x,x,x\nShort,s,S,t\n\nKeyShift,Shift,Shift,Shift,Shift\nKeyLanguage,TH,TH,EN,EN\nKeyEnter,Enter,Enter,Enter,Enter");
        Step();
        Assert.Equal("a", Shown);
        // No row names this button, so it is gone after the step.
        Assert.False(keys[^1].Exists());

        Press("KeyA", "KeyShift");
        Assert.Equal("A", Shown);
        Press("KeyA", "KeyLanguage"); // shift is off again
        Assert.Equal("\u0E1F", Shown);
        // KeyEnter and Short add nothing to the input; the row of Short lacks its last field.
        // Shift in Thai brings up the mark, which KeyA then sends.
        Press("KeyA", "KeyEnter", "Short", "KeyShift", "KeyA", "KeyLanguage");
        Assert.Equal("a", Shown);
        Assert.Equal(["a", "A", "\u0E1F", Mark], input.InputString);
    }

    [Fact]
    public void MarksHaveALayoutOfTheirOwnAndGiveItBack()
    {
        Open($"KeyA,a,{Mark},b,b\nKeyShift,Shift,Shift,Shift,Shift");
        var label = keys[0].GetInChildren<Label>()!;
        var before = (label.Rect.AnchoredPosition, label.Rect.Size, label.Size);
        Press("KeyShift");
        Assert.Equal((new Vector2(6, -16), new Vector2(60), 48), (label.Rect.AnchoredPosition, label.Rect.Size, label.Size));
        Press("KeyShift");
        Assert.Equal(before, (label.Rect.AnchoredPosition, label.Rect.Size, label.Size));
    }

    private string Shown => keys[0].GetInChildren<Label>()!.Text;

    private void Press(params string[] names)
    {
        foreach (var name in names)
            keys.Find(key => key.Exists() && key.Name == name)!.Press();
    }

    private void Open(string table)
    {
        ContentFolder.Open("files/" + CommonKeyboardDialog.filePath, table);
        var dialog = RectTransform.Make("Keyboard", Canvas.Make("Canvas").GameObject);
        // Stays inactive until the buttons and labels exist, so that the dialog component wakes up
        // with its children in place.
        dialog.SetActive(false);
        foreach (var name in (string[])["KeyA", "Short", "KeyShift", "KeyLanguage", "KeyEnter", "unused"])
        {
            var key = RectTransform.Make(name, dialog);
            keys.Add(key.Add<Button>());
            RectTransform.Make("Label", key).Add<Label>();
        }
        dialog.Add<CommonKeyboardDialog>();
        dialog.SetActive(true);
    }
}
