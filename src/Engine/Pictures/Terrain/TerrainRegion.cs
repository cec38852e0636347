using System.Numerics;

namespace Engine.Pictures;

/// <summary>A part of the land with a ground, rock and trees of its own, from the middle of the map to the mountains behind its rim.</summary>
public sealed class TerrainRegion
{
    public string name = "";

    /// <summary>x and z of its middles: a place belongs to whichever region has the nearest.</summary>
    public List<Vector2> at = [];

    /// <summary>Tints the ground; its opacity is how much.</summary>
    public Colour ground;

    /// <summary>How high grass grows, as a share of elsewhere.</summary>
    public float grass = 1;

    /// <summary>Whether only such plants grow there as say so.</summary>
    public bool isBarren;

    public Colour rock;

    /// <summary>What lies on the rock, such as moss or frost; its opacity is how thick.</summary>
    public Colour cover;

    internal float DistanceTo(Vector2 place)
    {
        var nearest = float.MaxValue;
        foreach (var middle in at)
            nearest = Math.Min(nearest, Vector2.DistanceSquared(middle, place));
        return MathF.Sqrt(nearest);
    }
}
