namespace Engine.Widgets;

/// <summary>Makes its rectangle as large as its label or layout group wants.</summary>
[NeedsTransform(typeof(RectTransform))]
public sealed class FitToContent : Component
{
    [Authored] private bool width;
    [Authored] private bool height = true;

    internal bool Fits(int axis) => axis == 0 ? width : height;

    public void Choose(bool fitsWidth, bool fitsHeight)
    {
        (width, height) = (fitsWidth, fitsHeight);
        (Transform as RectTransform)?.MarkForLayout();
    }

    protected override void OnEnabled() => Join(this);

    protected override void OnDisabled() => Join(null);

    private void Join(FitToContent? fitter)
    {
        if (Transform is not RectTransform rect)
            return;
        rect.Fitter = fitter;
        rect.MarkForLayout();
    }
}
