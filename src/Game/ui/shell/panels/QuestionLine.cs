using Engine.Widgets;

namespace Brevant;

/// <summary>A question of another player: a small panel, or a single line where there's room for no more.</summary>
public sealed class QuestionLine : Component
{
    private const float Height = 36;
    private const float Beside = 48; // its sign
    private const float Gap = 6;
    private const float BelowButtons = 2;

    /// <summary>What it says, in reading order.</summary>
    [Authored] private RectTransform[] texts = [];

    [Authored] private RectTransform[] buttons = [];

    private (RectTransform Part, Vector2 Position, Vector2 Size)[] panel = [];
    private Vector2 size;
    private bool isLine;

    public void Lay(bool asLine)
    {
        var rect = (RectTransform)Transform;
        if (isLine != asLine)
        {
            isLine = asLine;
            LayPanel(rect);
            // What lay under the pointer before was meant, not this.
            if (Get<FreshPage>() is { } fresh)
                (fresh.IsEnabled, fresh.IsEnabled) = (false, true);
        }
        if (asLine)
            LayLine(rect);
    }

    protected override void OnCreated()
    {
        size = ((RectTransform)Transform).Size;
        panel = [.. texts.Concat(buttons).Select(part => (part, part.AnchoredPosition, part.SizeDelta))];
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
            button.AnchoredPosition = button.AnchoredPosition with { Y = BelowButtons };
    }

    private static float WidthOf(RectTransform text) => MathF.Ceiling(text.GameObject.Get<Label>()!.PreferredWidth) + Gap;
}
