namespace Toolkit;

internal static class TransformExtension
{
    /// <summary>Turns towards a direction; one without length changes nothing.</summary>
    public static void Face(this Transform transform, Vector3 direction)
    {
        if (direction.Normalized() != Vector3.Zero)
            transform.Rotation = Angles.LookRotation(direction);
    }

    /// <summary>Only the way it goes over the ground counts.</summary>
    public static void FaceHorizontally(this Transform transform, Vector3 direction) => transform.Face(direction with { Y = 0 });

    public static void LookAt(this Transform transform, Vector3 point) => transform.Face(point - transform.Position);

    /// <summary>Degrees about its own up axis.</summary>
    public static void Turn(this Transform transform, float angle) => transform.LocalRotation *= Angles.FromEuler(0, angle, 0);

    /// <summary>In its own space.</summary>
    public static void Shift(this Transform transform, Vector3 way) => transform.Position += Vector3.Transform(way, transform.Rotation);

    /// <summary>Moves on a circle about a point of the world and turns along.</summary>
    public static void TurnAbout(this Transform transform, Vector3 point, Vector3 axis, float angle)
    {
        var turn = Quaternion.CreateFromAxisAngle(axis, angle * MathF.PI / 180);
        transform.SetPose(point + Vector3.Transform(transform.Position - point, turn), turn * transform.Rotation);
    }
}
