namespace Engine.Space;

/// <summary>Stands on the colliders of what a terrain scatters over its ground, because that is drawn without objects.</summary>
public sealed class PlantedThing : Component
{
    /// <summary>In metres, from its middle.</summary>
    public float Reach { get; internal set; }
}
