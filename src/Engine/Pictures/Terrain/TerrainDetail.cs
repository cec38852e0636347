namespace Engine.Pictures;

/// <summary>How much of a terrain is drawn, so that weak machines keep up. Distances are metres.</summary>
public sealed record TerrainDetail
{
    public static readonly TerrainDetail Full = new();

    /// <summary>For high grass and other small plants, which have a distance of their own, too. A little turf is always there.</summary>
    public float DetailDistance { get; init; } = 400;

    /// <summary>0 to 1: the share of them that is drawn.</summary>
    public float DetailDensity { get; init; } = 1;

    /// <summary>For large plants. Whatever has a trunk is always drawn: nobody should run into what he can't see.</summary>
    public float TreeDistance { get; init; } = 500;

    // Kept for whoever draws far trees as pictures, far ground more coarsely, or ground with textures.
    public float BillboardDistance { get; init; } = 100;
    public float HeightError { get; init; } = 5;
    public float BaseMapDistance { get; init; } = 1000;

    public bool CastsShadow { get; init; }
}
