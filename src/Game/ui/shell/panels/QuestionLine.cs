using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A question of another player: a small panel, or a single line where there's room for no more.</summary>
public sealed class QuestionLine : Component
{
    private const float Beside = 48; // its sign
    private const float Gap = 6;

    // Of a line: most panels leave no more room.
    private const float Height = 36;
    private const float ButtonHeight = 26; // above the time that is left

    [Authored] private RectTransform sign = null!;

    /// <summary>What it says, in reading order.</summary>
    [Authored] private RectTransform[] texts = [];

    [Authored] private RectTransform[] buttons = [];

    /// <summary>How many others wait behind it.</summary>
    [Authored] private Label more = null!;

    private (RectTransform Part, Vector2 Position, Vector2 Size)[] panel = [];
    private Vector2 size;
    private bool isLine;
    private int others;

    internal double End => Get<QuestionTime>()!.End;

    /// <summary>Where there is room for it.</summary>
    internal float PanelHeight => size.Y;

    /// <summary>Until then nobody can answer it, with no device.</summary>
    internal void TakeTurn(bool hasTurn)
    {
        Get<PanelAccess>()!.IsEnabled = hasTurn;
        Get<LayoutElement>()!.IsIgnored = !hasTurn;
    }

    internal void TellOfOthers(int count)
    {
        if (others == count)
            return;
        others = count;
        more.Text = count > 0 ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_MORE_REQUESTS"), count) : "";
    }

    /// <summary>To whoever had no time for it, so that he can ask in turn.</summary>
    internal void TellThatItIsOver() =>
        ClientGenericActions.Note(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_ASKED_IN_VAIN"), Read(texts[0]), Read(texts[1])));

    private static string Read(RectTransform text) => Markup.Neutralize(text.GameObject.Get<Label>()!.Text);

    public void Lay(bool asLine)
    {
        var rect = (RectTransform)Transform;
        if (isLine != asLine)
        {
            isLine = asLine;
            LayPanel(rect);
        }
        if (asLine)
            LayLine(rect);
    }

    protected override void OnCreated()
    {
        size = ((RectTransform)Transform).Size;
        panel = [.. texts.Concat(buttons).Append(sign).Select(part => (part, part.AnchoredPosition, part.SizeDelta))];
    }

    private void LayPanel(RectTransform rect)
    {
        rect.Size = size;
        foreach (var (part, position, partSize) in panel)
            (part.AnchoredPosition, part.SizeDelta) = (position, partSize);
    }

    private void LayLine(RectTransform rect)
    {
        var ofButtons = 0f;
        foreach (var button in buttons)
            ofButtons = Math.Max(ofButtons, button.Size.X - button.AnchoredPosition.X);
        var width = Beside + Gap + ofButtons;
        foreach (var text in texts)
            width += WidthOf(text);
        if (rect.Size == new Vector2(width, Height))
            return;
        rect.Size = new(width, Height);
        var left = Beside;
        foreach (var text in texts)
        {
            text.Margins = new(left, (Height - text.Size.Y) / 2, width - left - WidthOf(text), 0);
            left += WidthOf(text);
        }
        foreach (var button in buttons)
            (button.Height, button.AnchoredPosition) = (ButtonHeight, button.AnchoredPosition with { Y = (Height - ButtonHeight) / 2 });
        sign.AnchoredPosition = sign.AnchoredPosition with { Y = (sign.Size.Y - Height) / 2 };
    }

    private static float WidthOf(RectTransform text) =>
        text.GameObject.Get<Label>() is { Text.Length: > 0 } label ? MathF.Ceiling(label.PreferredWidth) + Gap : 0;
}
