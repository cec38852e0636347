using System.Numerics;

namespace Engine.Pictures;

/// <summary>From a lens to what it looks at.</summary>
internal readonly record struct Gaze(Vector3 Eye, Vector3 End)
{
    private const float Short = 0.8f; // what stands beside the end hides nothing

    public Vector3 Way => End - Eye;

    /// <summary>Whether a place lies no farther from the lens than its end and some more.</summary>
    public bool IsWithin(Vector3 place, float more)
    {
        var reach = Way.Length() + more;
        return Vector3.DistanceSquared(place, Eye) < reach * reach;
    }

    /// <summary>Whether it goes through a box.</summary>
    /// <param name="box">What the box belongs to.</param>
    public bool Crosses(Transform box, Vector3 centre, Vector3 half)
    {
        var from = box.ToLocal(Eye) - centre;
        var way = box.ToLocal(End) - centre - from;
        var (enters, leaves) = (0f, 1f);
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-5f)
            {
                if (MathF.Abs(from[axis]) > half[axis])
                    return false;
                continue;
            }
            var (one, other) = ((-half[axis] - from[axis]) / way[axis], (half[axis] - from[axis]) / way[axis]);
            enters = Math.Max(enters, Math.Min(one, other));
            leaves = Math.Min(leaves, Math.Max(one, other));
        }
        return enters < leaves;
    }

    /// <summary>Whether a place is seen before its end.</summary>
    /// <param name="room">Metres from the lens.</param>
    /// <param name="aside">Metres for each ahead.</param>
    public bool HasBefore(Vector3 place, float room, float aside)
    {
        var (from, way) = (place - Eye, new Vector2(Way.X, Way.Z));
        var length = way.Length();
        var ahead = (from.X * way.X + from.Z * way.Y) / length;
        return ahead > 0 && ahead < Math.Min(room, length * Short) && MathF.Abs(from.X * way.Y - from.Z * way.X) / length < ahead * aside;
    }
}
