using Engine.Widgets;

namespace Brevant;

/// <summary>How much there is of something. While that stays the same, showing it costs nothing.</summary>
public sealed class ValueBar : Component
{
    [Authored] private Image bar = null!;
    [Authored] private Label? text;

    /// <summary>Seconds in which it rises to what comes back in portions. What is spent is gone at once.</summary>
    [Authored] private float risesFor;

    private int shownValue = -1;
    private int shownMax = -1;
    private object? signs;
    private float share;
    private float speed;

    public void Show(int value, int max)
    {
        value = Math.Min(value, max); // the server takes what is too much a moment after what gave room for it
        if (value == shownValue && max == shownMax && signs == TextFormat.Signs)
            return;
        var isFirst = shownMax < 0;
        (shownValue, shownMax, signs) = (value, max, TextFormat.Signs);
        share = max > 0 ? (float)value / max : 0;
        speed = (share - bar.Fill) / risesFor;
        if (isFirst || risesFor <= 0 || speed < 0)
            bar.Fill = share;
        if (text is not null)
            text.Text = $"{TextFormat.Number(value, "N0")} / {TextFormat.Number(max, "N0")}";
    }

    protected override void OnFrame()
    {
        if (bar.Fill < share)
            bar.Fill = Math.Min(share, bar.Fill + speed * Time.UnscaledDelta);
    }
}
