namespace Torvane;

public partial struct ImpactEffect
{
    /// <summary>Of the object that was hit.</summary>
    public string? tag;

    public GameEffect? effect;
}
