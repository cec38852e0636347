using System.Numerics;

namespace Engine.Pictures;

/// <summary>A mountain beyond the land that one remembers.</summary>
public sealed class TerrainSummit
{
    /// <summary>x and z.</summary>
    public Vector2 at;
    public float height = 80;

    /// <summary>How far its foot reaches.</summary>
    public float radius = 60;

    /// <summary>Where it's broken off, and how steeply that runs along x and z.</summary>
    public float broken = float.MaxValue;
    public Vector2 slant;
}
