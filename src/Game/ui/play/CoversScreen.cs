using Engine.Widgets;

namespace Brevant;

/// <summary>Reaches to the window's edges, whatever shape it has.</summary>
public sealed class CoversScreen : Component
{
    protected override void OnEnabled() => Fit();

    protected override void OnFrame() => Fit();

    private void Fit()
    {
        if (Canvas.Of(Transform)?.Transform.Root is RectTransform screen && Transform is RectTransform own && own.Size != screen.Size)
            own.Size = screen.Size;
    }
}
