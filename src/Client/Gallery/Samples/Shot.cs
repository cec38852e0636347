using System.Numerics;

namespace Client;

/// <summary>One look at the land. Places are x, height above the ground, z.</summary>
public sealed class Shot
{
    public float seconds = 5;

    /// <summary>Of the day.</summary>
    public float hour = 9;

    /// <summary>The camera goes from here to there, and turns from one sight to the other.</summary>
    public Vector3 from;
    public Vector3 to;
    public Vector3 sight;
    public Vector3 lastSight;

    /// <summary>A traveller who walks through the picture, from x and z to x and z; nobody if both are the same.</summary>
    public Vector4 walk;
}
