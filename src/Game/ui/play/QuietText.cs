using Torvane;

namespace Brevant;

/// <summary>Isn't seen while it says only what goes without saying, like an amount of 1. The text itself stays as it was given.</summary>
public sealed class QuietText : TextWrapper
{
    [Authored] private string unsaid = "";

    private string whole = "";

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            base.text = value == unsaid ? "" : value;
        }
    }

    protected override void OnCreated() => text = whole;
}
