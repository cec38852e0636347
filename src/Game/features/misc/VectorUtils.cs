namespace Brevant;

public static class VectorUtils
{
    private const float Nothing = 1e-15f;

    /// <summary>In degrees; below 0 if the way from the first to the second leads left, seen from above.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        if (lengths < Nothing)
            return 0;
        var angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)));
        return a.Z * b.X - a.X * b.Z < 0 ? -angle : angle;
    }

    public static float SqrMagnitude(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b);
}
