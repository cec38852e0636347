namespace Torvane;

/// <summary>It reaches as far as its middle is nearer than those of others.</summary>
public sealed class LivelyRegion
{
    /// <summary>x and z.</summary>
    public Vector2 at;

    /// <summary>None where nobody should come upon anything.</summary>
    public RegionalLife? life;
}
