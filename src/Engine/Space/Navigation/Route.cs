using System.Numerics;

namespace Engine.Space;

public enum RouteStatus
{
    /// <summary>One of its ends is nowhere near walkable ground.</summary>
    None,

    /// <summary>It ends where one gets nearest to the target.</summary>
    Partial,
    Complete,
}

/// <summary>A way over the map; to be used again for the next search.</summary>
public sealed class Route
{
    public RouteStatus Status { get; internal set; }

    /// <summary>The start comes first, then every turn and the end. Between two of them one can go straight ahead.</summary>
    public List<Vector3> Corners { get; } = [];

    /// <summary>For all searches until it is emptied.</summary>
    public List<ShunnedPlace> Shunned { get; } = [];

    public float Length
    {
        get
        {
            var length = 0f;
            for (var i = 1; i < Corners.Count; i++)
                length += Vector3.Distance(Corners[i - 1], Corners[i]);
            return length;
        }
    }
}
