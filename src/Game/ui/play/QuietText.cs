using Torvane;

namespace Brevant;

/// <summary>Isn't seen while it says only what goes without saying, like an amount of 1. The text itself stays as it was given.</summary>
public sealed class QuietText : TextWrapper
{
    [Authored] private string unsaid = "";

    /// <summary>For what each language says in other words.</summary>
    [Authored] private string unsaidKey = "";

    private string whole = "";

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            base.text = value == unsaid || unsaidKey.Length > 0 && value == TextFormat.Format(LanguageManager.GetText(unsaidKey), unsaid) ? "" : value;
        }
    }

    protected override void OnCreated() => text = whole;
}
