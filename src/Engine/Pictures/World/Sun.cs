namespace Engine.Pictures;

/// <summary>The one light that casts shadows; it shines along its object's forward axis.</summary>
public sealed class Sun : Component
{
    [Authored] private Colour colour = Colour.Parse("#fff1d6");
    [Authored] private float strength = 1;

    /// <summary>The newest one that is switched on.</summary>
    public static Sun? Current { get; private set; }

    public Colour Colour { get => colour; set => colour = value; }

    public float Strength { get => strength; set => strength = value; }

    protected override void OnEnabled() => Current = this;

    protected override void OnDisabled()
    {
        if (Current == this)
            Current = null;
    }

    internal static void Reset() => Current = null;
}
