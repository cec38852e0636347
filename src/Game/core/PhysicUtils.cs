using Engine.Pictures;
using Engine.Space;

namespace Torvane;

public static partial class PhysicUtils
{
    private static readonly float s_leastUpright = MathF.Cos(Terrain.Steepest * MathF.PI / 180);

    /// <summary>Whether the ground so many metres above or below the point is a wall: whoever lives there would seem to stick to it.</summary>
    public static bool IsWall(Vector3 place, int layerMask, float reach = 1) =>
        !MapPlane.IsFlat
        && Physics.Raycast(place + Vector3.UnitY * reach, -Vector3.UnitY, 2 * reach, out var hit, layerMask, Triggers.Ignore)
        && hit.Normal.Y < s_leastUpright;

    /// <summary>
    /// The ground nearest to the point, above or below it, as far as half the distance; the point itself if there is none.
    /// Whatever belongs to the exception, or has the tag, is no ground.
    /// </summary>
    public static bool FindGroundedPosition(
        Vector3 origin, Hit[] allocHits, float distance, int layerMask, out Vector3 result, Transform? exceptionObject = null, string? exceptionTag = null)
    {
        result = origin;
        if (MapPlane.IsFlat)
            return true;
        var count = Physics.Raycast(origin + Vector3.UnitY * (distance * 0.5f), -Vector3.UnitY, distance, allocHits, layerMask, Triggers.Ignore);
        var nearest = float.MaxValue;
        for (var i = 0; i < count; i++)
        {
            if (exceptionObject is not null && allocHits[i].Transform.Root == exceptionObject.Root)
                continue;
            if (exceptionTag is not null && allocHits[i].GameObject.Tag == exceptionTag)
                continue;
            var away = Vector3.Distance(origin, allocHits[i].Point);
            if (away >= nearest)
                continue;
            nearest = away;
            result = allocHits[i].Point;
        }
        return nearest < float.MaxValue;
    }

    public static Vector3 FindGroundedPosition(Vector3 origin, Hit[] allocHits, float distance, int layerMask, Transform? exceptionObject = null)
    {
        FindGroundedPosition(origin, allocHits, distance, layerMask, out var result, exceptionObject);
        return result;
    }

    public static Vector3 FindGroundedPosition(Vector3 origin, int raycastLength, float distance, int layerMask, Transform? exceptionObject = null) =>
        FindGroundedPosition(origin, new Hit[raycastLength], distance, layerMask, exceptionObject);
}
