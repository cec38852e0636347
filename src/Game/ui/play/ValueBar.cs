using Engine.Widgets;

namespace Brevant;

/// <summary>How much there is of something. While that stays the same, showing it costs nothing.</summary>
public sealed class ValueBar : Component
{
    [Authored] private Image bar = null!;
    [Authored] private Label? text;

    private int shownValue = -1;
    private int shownMax = -1;

    public void Show(int value, int max)
    {
        value = Math.Min(value, max); // the server takes what is too much a moment after what gave room for it
        if (value == shownValue && max == shownMax)
            return;
        (shownValue, shownMax) = (value, max);
        bar.Fill = max > 0 ? (float)value / max : 0;
        if (text is not null)
            text.Text = $"{TextFormat.Number(value, "N0")} / {TextFormat.Number(max, "N0")}";
    }
}
