/*
 * Finds where a ray first enters a capsule, box or triangle, each with a test of its own. Capsule
 * tries the round side and leaves hits beyond its ends to Ball; Box cuts the ray with three pairs
 * of planes in the box's own axes; Triangle takes bare corners. Capsule and Box expect a direction
 * of length 1, and the results mean something only when true is returned.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>Rays against shapes. A ray that starts inside misses.</summary>
internal static class RayTest
{
    public static bool Capsule(in Shape capsule, Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        (distance, normal) = (0, default);
        var axis = capsule.Half;
        var axisSquared = axis.LengthSquared();
        if (axisSquared < 1e-12f)
            return Ball(capsule.Centre, capsule.Radius, origin, direction, out distance, out normal);
        // The round side first: what remains across the axis must come as near as the radius.
        var from = origin - capsule.Centre;
        // Positions along the axis count in half lengths, so the ends of the line are at -1 and 1.
        var fromAlong = Vector3.Dot(from, axis) / axisSquared;
        var directionAlong = Vector3.Dot(direction, axis) / axisSquared;
        var across = from - axis * fromAlong;
        var directionAcross = direction - axis * directionAlong;
        var a = directionAcross.LengthSquared();
        var c = across.LengthSquared() - capsule.Radius * capsule.Radius;
        // Inside the round part. Within the radius but past an end, the ray may still hit a cap.
        if (c <= 0 && MathF.Abs(fromAlong) <= 1)
            return false;
        if (a > 1e-12f)
        {
            var b = Vector3.Dot(across, directionAcross);
            var root = b * b - a * c;
            if (root < 0)
                return false;
            // The smaller root is where the ray enters the endless cylinder; below zero, that is
            // behind the origin.
            distance = (-b - MathF.Sqrt(root)) / a;
            var along = fromAlong + directionAlong * distance;
            if (MathF.Abs(along) <= 1)
            {
                normal = (across + directionAcross * distance) / capsule.Radius;
                return distance >= 0;
            }
            // The cylinder is entered past an end, so only the cap at that end can be hit first.
            return Ball(capsule.Centre + axis * MathF.Sign(along), capsule.Radius, origin, direction, out distance, out normal);
        }
        // The ray runs along the axis: it must be within the radius already, and it meets the end
        // that faces it.
        return c <= 0
            && Ball(capsule.Centre - axis * MathF.Sign(directionAlong), capsule.Radius, origin, direction, out distance, out normal);
    }

    private static bool Ball(Vector3 centre, float radius, Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        (distance, normal) = (0, default);
        var from = origin - centre;
        var b = Vector3.Dot(from, direction);
        // Moving away from the centre, or starting inside.
        if (b >= 0 || from.LengthSquared() <= radius * radius)
            return false;
        // From the nearest point of the ray, which keeps its precision far away.
        var beside = (from - direction * b).LengthSquared();
        var root = radius * radius - beside;
        if (root < 0)
            return false;
        // The nearest point is at -b, and the surface lies half a chord before it. With the centre
        // 5 straight ahead and a radius of 1 that gives 5 - 1 = 4.
        distance = -b - MathF.Sqrt(root);
        normal = (from + direction * distance) / radius;
        return true;
    }

    public static bool Box(in Shape box, Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        normal = default;
        var from = box.ToOwnAxes(origin - box.Centre);
        var way = box.ToOwnAxes(direction);
        var inverse = Vector3.One / way;
        var first = (-box.Half - from) * inverse;
        var second = (box.Half - from) * inverse;
        // 0 times infinity: the ray runs within the plane of a face.
        var enter = Vector3.Min(first, second);
        var leave = Vector3.Max(first, second);
        distance = float.NegativeInfinity;
        var end = float.PositiveInfinity;
        var axis = 0;
        for (var i = 0; i < 3; i++)
        {
            // Parallel to this pair of faces the quotients are infinite or NaN and must not be
            // used: the ray is between the planes all along or never.
            if (MathF.Abs(way[i]) < 1e-9f)
            {
                if (MathF.Abs(from[i]) > box.Half[i])
                    return false;
                continue;
            }
            // The ray is inside once it has entered the last pair of planes, whose face gives the
            // normal, and until it leaves the first. From -4 towards a half size of 1 it enters at
            // 3 and leaves at 5.
            if (enter[i] > distance)
                (distance, axis) = (enter[i], i);
            end = Math.Min(end, leave[i]);
        }
        // Below zero the box is behind or around the origin; past the end the ray misses it.
        if (distance < 0 || distance > end)
            return false;
        normal = (axis == 0 ? box.X : axis == 1 ? box.Y : box.Z) * -MathF.Sign(way[axis]);
        return true;
    }

    /// <summary>The direction needn't have length 1; the distance counts in its lengths. Only the front is hit.</summary>
    public static bool Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3 origin, Vector3 direction, out float distance)
    {
        distance = 0;
        var (ab, ac) = (b - a, c - a);
        var normal = Vector3.Cross(ab, ac);
        // The normal isn't scaled to length 1. Its length is in facing, height, v and w alike, so
        // it cancels out and one division at the end is enough.
        var facing = -Vector3.Dot(direction, normal);
        if (facing <= 0)
            return false;
        var from = origin - a;
        var height = Vector3.Dot(from, normal);
        if (height < 0)
            return false;
        // v and w are the weights of b and c times facing; the hit is within the triangle if
        // neither is negative and their sum isn't above facing.
        var turned = Vector3.Cross(from, direction);
        var v = Vector3.Dot(ac, turned);
        var w = -Vector3.Dot(ab, turned);
        // A little over the edge still counts, or a ray could slip between two neighbours.
        var edge = -1e-6f * facing;
        if (v < edge || w < edge || v + w > facing - edge)
            return false;
        // With a plane 6 straight ahead and a direction of length 2 this gives 3.
        distance = height / facing;
        return true;
    }
}
