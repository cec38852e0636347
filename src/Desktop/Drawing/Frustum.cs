/*
 * Takes six planes from a matrix once, then tests spheres against them to skip what can't be seen.
 * The test errs towards yes: a sphere near a corner may lie outside and still pass.
 */
using System.Numerics;

namespace Desktop.Drawing;

/// <summary>The six planes around what a matrix brings into the picture.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 left, right, low, high, near, far;

    public Frustum(in Matrix4x4 toClip)
    {
        // Vectors are multiplied from the left, so each clip coordinate comes from a column.
        var x = new Vector4(toClip.M11, toClip.M21, toClip.M31, toClip.M41);
        var y = new Vector4(toClip.M12, toClip.M22, toClip.M32, toClip.M42);
        var z = new Vector4(toClip.M13, toClip.M23, toClip.M33, toClip.M43);
        var w = new Vector4(toClip.M14, toClip.M24, toClip.M34, toClip.M44);
        left = Settle(w + x);
        right = Settle(w - x);
        low = Settle(w + y);
        high = Settle(w - y);
        near = Settle(w + z);
        far = Settle(w - z);
    }

    public bool Meets(Vector3 centre, float radius)
    {
        var point = new Vector4(centre, 1);
        return Vector4.Dot(left, point) > -radius
            && Vector4.Dot(right, point) > -radius
            && Vector4.Dot(low, point) > -radius
            && Vector4.Dot(high, point) > -radius
            && Vector4.Dot(near, point) > -radius
            && Vector4.Dot(far, point) > -radius;
    }

    /// <summary>
    /// A normal of length 1 makes the dot product a distance, which Meets can compare with a
    /// radius.
    /// </summary>
    private static Vector4 Settle(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
}
