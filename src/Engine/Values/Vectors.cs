using System.Numerics;

namespace Engine;

public static class Vectors
{
    private const float Shortest = 1e-5f;

    /// <summary>The direction with length 1; zero if there is hardly any length.</summary>
    public static Vector3 Normalized(this Vector3 vector)
    {
        var length = vector.Length();
        return length > Shortest ? vector / length : Vector3.Zero;
    }

    public static Vector2 Normalized(this Vector2 vector)
    {
        var length = vector.Length();
        return length > Shortest ? vector / length : Vector2.Zero;
    }

    /// <summary>Between the two; a share outside 0 to 1 gives the nearer end.</summary>
    public static Vector3 Lerp(Vector3 from, Vector3 to, float share) =>
        Vector3.Lerp(from, to, Math.Clamp(share, 0, 1));

    public static Vector2 Lerp(Vector2 from, Vector2 to, float share) =>
        Vector2.Lerp(from, to, Math.Clamp(share, 0, 1));

    /// <summary>Turns one vector into the other, its length changing evenly.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        var start = from.Normalized();
        var end = to.Normalized();
        var angle = Angles.Between(start, end);
        if (angle < 0.01f)
            return Vector3.Lerp(from, to, share);
        var axis = Vector3.Cross(start, end).Normalized();
        if (axis == Vector3.Zero) // opposite: any way round will do
            axis = Vector3.Cross(start, MathF.Abs(start.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX).Normalized();
        var turn = Quaternion.CreateFromAxisAngle(axis, angle * share * MathF.PI / 180);
        return Vector3.Transform(start, turn) * Numbers.Lerp(from.Length(), to.Length(), share);
    }
}
