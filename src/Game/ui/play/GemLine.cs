using Engine.Widgets;

namespace Brevant;

/// <summary>A gem's name at the left, what it gives beside it.</summary>
public sealed class GemLine : Component
{
    [Authored] private Label gem = null!;
    [Authored] private Label gives = null!;

    public void Show(string name, string figures)
    {
        (gem.Text, gives.Text) = (name, figures);
        gem.Wraps = figures.Length > 0; // an empty socket has the whole line
    }
}
