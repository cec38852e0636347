using System.Numerics;

namespace Engine;

/// <summary>
/// Rotations in degrees: x right, y up, z forward. Yaw 90 faces +x, positive pitch looks down. As Euler angles
/// (pitch, yaw, roll) they are applied roll first, then pitch, then yaw.
/// </summary>
public static class Angles
{
    private const float ToRadians = MathF.PI / 180;

    public static Quaternion FromEuler(Vector3 euler) => FromEuler(euler.X, euler.Y, euler.Z);

    public static Quaternion FromEuler(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(yaw * ToRadians, pitch * ToRadians, roll * ToRadians);

    /// <summary>Pitch, yaw and roll, 0 to below 360 each.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        double x = q.X, y = q.Y, z = q.Z, w = q.W;
        var length = x * x + y * y + z * z + w * w;
        if (length < 1e-12)
            return default;
        var s = 2 / length;
        var sinPitch = s * (x * w - y * z);
        double pitch, yaw, roll;
        if (Math.Abs(sinPitch) < 0.9999999)
        {
            pitch = Math.Asin(sinPitch);
            yaw = Math.Atan2(s * (x * z + y * w), 1 - s * (x * x + y * y));
            roll = Math.Atan2(s * (x * y + z * w), 1 - s * (x * x + z * z));
        }
        else // straight up or down, where yaw and roll turn about the same axis
        {
            pitch = Math.CopySign(Math.PI / 2, sinPitch);
            yaw = Math.Atan2(s * (y * w - x * z), 1 - s * (y * y + z * z));
            roll = 0;
        }
        return new Vector3(ToDegrees(pitch), ToDegrees(yaw), ToDegrees(roll));
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);

    /// <summary>The rotation that looks along a direction; none for a direction without length.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        forward = forward.Normalized();
        if (forward == Vector3.Zero)
            return Quaternion.Identity;
        var right = Vector3.Cross(up, forward).Normalized();
        if (right == Vector3.Zero)
            right = Vector3.Cross(Vector3.UnitY, forward).Normalized();
        if (right == Vector3.Zero) // straight up or down
            right = Vector3.UnitX;
        up = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0,
            up.X, up.Y, up.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>The same angle, 0 to below 360.</summary>
    public static float Wrap(float angle)
    {
        angle %= 360;
        if (angle < 0)
            angle += 360;
        return angle >= 360 ? 0 : angle; // a tiny negative angle rounds up to 360
    }

    /// <summary>The shorter way from one angle to another, above -180 to 180.</summary>
    public static float Difference(float from, float to)
    {
        var difference = Wrap(to - from);
        return difference > 180 ? difference - 360 : difference;
    }

    /// <summary>The shorter way round; the result isn't wrapped.</summary>
    public static float Lerp(float from, float to, float share) =>
        from + Difference(from, to) * Math.Clamp(share, 0, 1);

    public static Quaternion Slerp(Quaternion from, Quaternion to, float share) =>
        Quaternion.Slerp(from, to, Math.Clamp(share, 0, 1));

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        var dot = Vector3.Dot(from, to);
        if (dot > 0.999999f)
            return Quaternion.Identity;
        if (dot > -0.999999f)
            return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + dot));
        // Opposite: any axis across does.
        var across = Math.Abs(from.X) < 0.9f ? Vector3.Cross(from, Vector3.UnitX) : Vector3.Cross(from, Vector3.UnitY);
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(across), MathF.PI);
    }

    /// <summary>The angle between two directions, 0 to 180.</summary>
    public static float Between(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) / ToRadians;
    }

    /// <summary>How far one rotation must turn to become the other, 0 to 180.</summary>
    public static float Between(Quaternion a, Quaternion b)
    {
        var dot = MathF.Abs(Quaternion.Dot(a, b));
        return dot > 0.999999f ? 0 : MathF.Acos(dot) * 2 / ToRadians;
    }

    private static float ToDegrees(double radians) => Wrap((float)(radians * (180 / Math.PI)));
}
