using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>A part of a land with a ground of its own. It reaches half way to its neighbours, and to the rim.</summary>
public sealed class TerrainRegion
{
    public string name = "";

    /// <summary>x and z: whatever is nearer to one of these than to those of others belongs to it.</summary>
    public List<Vector2> at = [];

    /// <summary>Tints the ground; its opacity is how much.</summary>
    public Colour colour;

    /// <summary>Tint the ground in hollows, where it's damp, and on knolls, where it's dry; their opacity is how much.</summary>
    public Colour hollow;
    public Colour knoll;

    /// <summary>How high grass grows, as a share of elsewhere.</summary>
    public float grass = 1;

    /// <summary>Which of the land's small flowers stands there; -1 for none.</summary>
    public int bloom = -1;

    /// <summary>Whether only such plants grow there as say so: burnt land, ice.</summary>
    public bool isBarren;

    /// <summary>How many metres beyond its border that is so, too: fire doesn't stop at one. Only plants tell, not the ground.</summary>
    public float spread;

    /// <summary>Of its cliffs, and of the mountains behind it; that of the land without one.</summary>
    public Colour? rock;

    /// <summary>What lies on the rock, such as moss or frost; its opacity is how thick.</summary>
    public Colour cover;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal Colour ColourAt(float rise)
    {
        var other = rise < 0 ? hollow : knoll;
        return Colour.Mix(colour, other with { A = colour.A }, other.A * Math.Abs(rise));
    }

    internal float DistanceTo(Vector2 place)
    {
        var nearest = float.MaxValue;
        foreach (var spot in at)
            nearest = Math.Min(nearest, Vector2.DistanceSquared(spot, place));
        return MathF.Sqrt(nearest);
    }
}
