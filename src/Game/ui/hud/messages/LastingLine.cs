using Torvane;

namespace Brevant;

/// <summary>Of a line that stays as long as it is true. What is told meanwhile, and panels, only hide it for a while.</summary>
public sealed class LastingLine : Component
{
    private bool wasHidden;

    internal bool MayBeSeen => !wasHidden || PanelAccess.IsNoneOpen;

    internal void Hide()
    {
        wasHidden = true;
        GameObject.SetActive(false);
    }
}
