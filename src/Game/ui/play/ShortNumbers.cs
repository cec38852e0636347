using Torvane;

namespace Brevant;

/// <summary>A line whose numbers have one decimal at most. The text itself stays as it was given.</summary>
public sealed class ShortNumbers : TextWrapper
{
    private string whole = "";

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            base.text = Figures.Shorten(value);
        }
    }

    protected override void OnCreated() => text = whole;
}
