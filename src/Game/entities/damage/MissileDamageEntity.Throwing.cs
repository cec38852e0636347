using Engine.Space;

namespace Torvane;

// For those that fly in an arc.
public partial class MissileDamageEntity
{
    /// <summary>That of a throw which lands so far away. No number if it can't get there.</summary>
    /// <param name="angle">In radians.</param>
    public static float LaunchSpeed(float distance, float yOffset, float gravity, float angle) =>
        MathF.Sqrt(gravity) * distance * MathF.Sqrt(1 / MathF.Cos(angle))
        / MathF.Sqrt(2 * yOffset * MathF.Cos(angle) + 2 * distance * MathF.Sin(angle));

    /// <summary>Just as fast as it takes to get to the target, or to the end of its reach. If it can't, as fast as it was meant to be.</summary>
    protected float FindLaunchSpeed(float angle, float missileDistance, float missileSpeed, IDamageableEntity? target)
    {
        var start = Transform.Position;
        var end = target.Exists() && !target.IsDead() ? target.Entity.EntityTransform.Position : start + Transform.Forward * missileDistance;
        var speed = LaunchSpeed(Vector3.Distance(start, end), -Transform.Forward.Y, Physics.Gravity.Length(), float.DegreesToRadians(angle));
        return float.IsFinite(speed) ? speed : missileSpeed;
    }
}
