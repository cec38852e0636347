/*
 * Takes the keys' texts from a table and decides what a click does: Shift and the language keys
 * change the keyboard itself, and other texts go to the input queue. Whenever the keys change,
 * SetButtonData gives each label its new text. Thai marks get a size and place of their own, and
 * the ordinary layout returns when another text follows.
 */
using Engine.Widgets;

namespace QEL;

/// <summary>English and Thai. Marks that stand above or below other letters are drawn large, in the middle of their keys.</summary>
public class CommonKeyboardDialog : BaseKeyboardDialog
{
    public const string filePath = "Data/CommonKeyboardData";
    /// <summary>
    /// The name, then a plain and a shifted text for each language: 1 + 2 * 2 = 5. It has to change
    /// together with totalLanguage.
    /// </summary>
    public const int partDataCount = 5;
    public const int totalLanguage = 2;
    public const int english = 0;
    public const int thai = 1;

    private const float MarkSize = 48;
    private const float MarkWidth = 60;

    /// <summary>How a label was laid out before it showed a mark.</summary>
    private readonly Dictionary<string, OriginalData> originalList = [];

    protected override string GetFileData() => filePath;

    protected override int GetPartDataCount() => partDataCount;

    protected override int GetTotalLanguage() => totalLanguage;

    public override void OnClick(string buttonName)
    {
        switch (GetCommand(buttonName))
        {
            // GetCommand gives an empty text for a button that isn't in the table, so such a click
            // ends here, too.
            case "" or "Enter":
                break;
            case "Shift":
                OnShiftHit();
                break;
            case "TH" or "EN":
                OnSwapLanguage();
                break;
            case var command:
                Send(command);
                break;
        }
    }

    protected override void SetButtonData(Button button)
    {
        if (button.GetInChildren<Label>() is not { } label)
            return;
        var command = GetCommand(button.Name);
        // The label still has its old text here. If that is a mark, its layout has to be undone
        // before the text is replaced, as the text is the key to the stored layout.
        if (originalList.TryGetValue(label.Text, out var original))
            Place(label, original);
        if (FindMarkPosition(command) is { } position)
        {
            // An earlier mark's layout has been undone by now, so the ordinary one is stored.
            // TryAdd keeps the first entry for each mark.
            originalList.TryAdd(command, new OriginalData(label.Rect.AnchoredPosition, label.Rect.Size, label.Size));
            Place(label, new OriginalData(position, new Vector2(MarkWidth), MarkSize));
        }
        label.Text = command;
    }

    private static void Place(Label label, OriginalData layout) =>
        (label.Rect.AnchoredPosition, label.Rect.Size, label.Size) = (layout.Position, layout.Size, layout.FontSize);

    /// <summary>
    /// Null means that the text isn't a mark and keeps the ordinary layout.
    /// </summary>
    private static Vector2? FindMarkPosition(string text) => text switch
    {
        "\u0E31" or "\u0E34" or "\u0E35" or "\u0E36" or "\u0E37" or "\u0E47" => new Vector2(14, -10),
        "\u0E38" or "\u0E39" => new Vector2(10, 15),
        "\u0E48" or "\u0E49" or "\u0E4A" or "\u0E4B" or "\u0E4C" => new Vector2(6, -16),
        _ => null,
    };

    private readonly record struct OriginalData(Vector2 Position, Vector2 Size, float FontSize);
}
