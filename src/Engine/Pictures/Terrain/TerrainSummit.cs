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

    /// <summary>With the gullies in its sides, 0 to 1.</summary>
    internal float HeightAt(Vector2 place, float ridges)
    {
        var way = place - at;
        var share = Math.Clamp(1 - way.Length() / radius, 0, 1);
        var steep = share * (0.35f + 0.65f * share) * height;
        return Math.Min(steep * (0.84f + 0.3f * ridges * (1 - share)), broken + Vector2.Dot(way, slant));
    }
}
