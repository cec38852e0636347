using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A line like "Hide +2", with the amount at the right end of its plate. The text itself stays as it was given.</summary>
public sealed class GainText : TextWrapper
{
    private const string Between = " +";

    [Authored] private Label amount = null!;

    private string whole = "";

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            var end = value.LastIndexOf(Between, StringComparison.Ordinal);
            base.text = end < 0 ? value : value[..end];
            amount.Text = end < 0 ? "" : value[(end + 1)..];
        }
    }

    // Lines are written before they are shown.
    protected override void OnCreated() => text = whole;
}
