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
        // An empty socket has the whole line.
        gives.GameObject.SetActive(figures.Length > 0);
        gem.Get<LayoutElement>()!.GrowWidth = figures.Length > 0 ? 0 : 1;
    }
}
