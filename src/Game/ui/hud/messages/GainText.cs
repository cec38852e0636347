using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A line like "Hide +2" or "Hide  3 / 6", with the amount at the right end of its plate. The text itself stays as it was given.</summary>
public sealed class GainText : TextWrapper
{
    [Authored] private Label amount = null!;

    /// <summary>What the amount begins with.</summary>
    [Authored] private string between = "";

    private string whole = "";

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            var end = value.LastIndexOf(between, StringComparison.Ordinal);
            base.text = end < 0 ? value : value[..end];
            amount.Text = end < 0 ? "" : value[end..].TrimStart();
        }
    }

    // Lines are written before they are shown.
    protected override void OnCreated() => text = whole;
}
