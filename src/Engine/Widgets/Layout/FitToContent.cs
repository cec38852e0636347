namespace Engine.Widgets;

/// <summary>Makes its rectangle as large as its label or layout group wants.</summary>
[NeedsTransform(typeof(RectTransform))]
public sealed class FitToContent : Component
{
    [Authored] private bool width;
    [Authored] private bool height = true;

    [Authored] private float mostHeight = float.PositiveInfinity;

    /// <summary>Higher content has to give way: what has a <see cref="LayoutElement"/> with a smaller minHeight, like a window that scrolls.</summary>
    public float MostHeight
    {
        get => mostHeight;
        set
        {
            mostHeight = value;
            (Transform as RectTransform)?.MarkForLayout();
        }
    }

    internal bool Fits(int axis) => axis == 0 ? width : height;

    internal float Limit(int axis, float wanted) => axis == 0 ? wanted : Math.Min(wanted, mostHeight);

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
