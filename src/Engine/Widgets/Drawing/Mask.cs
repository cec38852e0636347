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

    /// <summary>How far from its upper and lower edge things begin to pale.</summary>
    internal (float Top, float Bottom) Fading { get; set => Change(ref field, value); }

    /// <summary>How much at its upper and lower edge isn't seen at all.</summary>
    internal (float Top, float Bottom) Hidden { get; set => Change(ref field, value); }

    internal bool IsFading => Fading != default;

    internal EdgeFade FadeWithin(in Rectangle seen, float scale) =>
        EdgeFade.None with
        {
            LowEdge = Fading.Bottom > 0 ? seen.Y : EdgeFade.None.LowEdge,
            Low = Fading.Bottom > 0 ? seen.Y + Fading.Bottom * scale : EdgeFade.None.Low,
            High = Fading.Top > 0 ? seen.Top - Fading.Top * scale : EdgeFade.None.High,
            HighEdge = Fading.Top > 0 ? seen.Top : EdgeFade.None.HighEdge,
        };

    protected override void OnEnabled() => Join(this);

    protected override void OnDisabled() => Join(null);

    private void Change(ref (float Top, float Bottom) edges, (float Top, float Bottom) value)
    {
        if (edges == value)
            return;
        edges = value;
        (Transform as RectTransform)?.MarkForRedraw();
    }

    private void Join(Mask? mask)
    {
        if (Transform is not RectTransform rect)
            return;
        rect.Mask = mask;
        rect.MarkForRedraw();
    }
}
