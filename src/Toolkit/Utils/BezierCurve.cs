namespace Toolkit;

public static class BezierCurve
{
    /// <summary>A point of the cubic curve; t runs from 0 to 1, but goes on outside.</summary>
    public static Vector3 Slerp(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var s = 1 - t;
        return s * s * s * p0 + 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t * p3;
    }
}
