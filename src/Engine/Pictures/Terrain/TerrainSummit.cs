using System.Numerics;

namespace Engine.Pictures;

/// <summary>A mountain beyond the land that one remembers.</summary>
public sealed class TerrainSummit
{
    private const int Ridges = 5;

    /// <summary>x and z.</summary>
    public Vector2 at;
    public float height = 80;

    /// <summary>How far its foot reaches.</summary>
    public float radius = 60;

    /// <summary>Where it's broken off, and how steeply that runs along x and z.</summary>
    public float broken = float.MaxValue;
    public Vector2 slant;

    /// <summary>Ridges run down from its top, and between them it is hollow. "rough" is 0 to 1.</summary>
    internal float HeightAt(Vector2 place, float rough)
    {
        var way = place - at;
        var distance = way.Length();
        var share = Math.Clamp(1 - distance / radius, 0, 1);
        if (share <= 0)
            return 0;
        // No two lie equally far apart, and none runs straight.
        var turn = MathF.Atan2(way.Y, way.X);
        var ridge = turn / MathF.Tau * Ridges + at.X + 0.45f * MathF.Sin(turn + at.Y) + 0.5f * MathF.Sin(distance * 0.07f + at.Y);
        var between = Math.Abs(ridge - MathF.Round(ridge)) * 2;
        var hollow = between * (1 - share) * Math.Min(share * 5, 1);
        var steep = share * (0.45f + 0.55f * share) * height;
        return Math.Min(steep * (1 - 0.5f * hollow + 0.12f * rough * (1 - share)), broken + Vector2.Dot(way, slant));
    }
}
