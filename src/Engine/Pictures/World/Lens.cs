namespace Engine.Pictures;

/// <summary>
/// What eyes and lenses add to a finished picture: light spills over from what is bright, a low sun sends beams past what
/// stands before it, the corners are darker, and what differs from its surroundings does so more clearly. Panels and names aren't touched.
/// </summary>
public sealed class Lens : Component
{
    [Authored] private float glow = 1;
    [Authored] private float beams = 1;
    [Authored] private float corners = 0.08f;
    [Authored] private float clearness = 0.55f;

    /// <summary>The newest that is switched on.</summary>
    public static Lens? Current { get; private set; }

    /// <summary>How much light spills over.</summary>
    public float Glow { get => glow; set => glow = value; }

    public float Beams { get => beams; set => beams = value; }

    /// <summary>How much darker the corners are, 0 to 1.</summary>
    public float Corners { get => corners; set => corners = value; }

    /// <summary>By how much more what is lighter or darker than all around it differs from that; 0: as it was drawn.</summary>
    public float Clearness { get => clearness; set => clearness = value; }

    protected override void OnEnabled() => Current = this;

    protected override void OnDisabled()
    {
        if (Current == this)
            Current = null;
    }

    internal static void Reset() => Current = null;
}
