namespace Engine.Widgets;

/// <summary>Says how much room its object wants in a layout group, in place of its own size or content.</summary>
[NeedsTransform(typeof(RectTransform))]
public sealed class LayoutElement : Component
{
    [Authored] private float? width;
    [Authored] private float? height;
    [Authored] private float? minWidth;
    [Authored] private float? minHeight;
    [Authored] private float growWidth;
    [Authored] private float growHeight;
    [Authored] private bool isIgnored;

    public float? Width { get => width; set => Set(ref width, value); }

    public float? Height { get => height; set => Set(ref height, value); }

    public float? MinWidth { get => minWidth; set => Set(ref minWidth, value); }

    public float? MinHeight { get => minHeight; set => Set(ref minHeight, value); }

    /// <summary>Its share of the room that is left; 0 takes none.</summary>
    public float GrowWidth { get => growWidth; set => Set(ref growWidth, value); }

    public float GrowHeight { get => growHeight; set => Set(ref growHeight, value); }

    /// <summary>The layout group leaves this object where it is.</summary>
    public bool IsIgnored
    {
        get => isIgnored;
        set
        {
            if (value && !isIgnored)
                (Transform as RectTransform)?.MarkForLayout(); // the others get its room
            Set(ref isIgnored, value);
        }
    }

    protected override void OnEnabled() => Join(this);

    protected override void OnDisabled() => Join(null);

    internal SizeWish Change(SizeWish wish, int axis)
    {
        var preferred = axis == 0 ? width : height;
        var least = axis == 0 ? minWidth : minHeight;
        var grow = axis == 0 ? growWidth : growHeight;
        return new SizeWish(
            least ?? preferred ?? wish.Least,
            Math.Max(preferred ?? wish.Preferred, least ?? 0),
            grow > 0 ? grow : wish.Growth
        );
    }

    private void Join(LayoutElement? element)
    {
        if (Transform is not RectTransform rect)
            return;
        rect.Element = element;
        rect.MarkForLayout();
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        (Transform as RectTransform)?.MarkForLayout();
    }
}
