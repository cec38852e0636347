namespace Engine.Widgets;

/// <summary>What lies on or below its object is only seen, and hit, within its rectangle.</summary>
[NeedsTransform(typeof(RectTransform))]
public sealed class Mask : Component
{
    [Authored] private Margins margins;

    /// <summary>How far inside the rectangle the edges lie.</summary>
    public Margins Margins
    {
        get => margins;
        set
        {
            margins = value;
            (Transform as RectTransform)?.MarkForRedraw();
        }
    }

    protected override void OnEnabled() => Join(this);

    protected override void OnDisabled() => Join(null);

    private void Join(Mask? mask)
    {
        if (Transform is not RectTransform rect)
            return;
        rect.Mask = mask;
        rect.MarkForRedraw();
    }
}
