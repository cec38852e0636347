/*
 * Works out where an attack starts and which way it goes, from the attacker, the hand and the aim.
 * On a flat map the attacker's 2D direction decides alone. Elsewhere the aim is either an origin
 * with a direction, or a point to turn towards from the damage transform.
 */
namespace Torvane;

public static partial class DamageInfoExtensions
{
    public static void GetDamagePositionAndRotation(
        this IDamageInfo damageInfo,
        BaseCharacterEntity attacker,
        bool isLeftHand,
        AimPosition aimPosition,
        Vector3 stagger,
        out Vector3 position,
        out Vector3 direction,
        out Quaternion rotation
    )
    {
        // Neither the aim nor the stagger counts on a flat map.
        if (MapPlane.IsFlat)
        {
            position = damageInfo.GetDamageTransform(attacker, isLeftHand)?.Position ?? attacker.EntityTransform.Position;
            direction = new Vector3(attacker.Direction2D, 0);
            rotation = GetDamageRotation2D(attacker.Direction2D);
            return;
        }
        if (aimPosition.type == AimPositionType.Direction)
        {
            // The aim brings its own origin, so the hand's transform is not asked for.
            position = aimPosition.position;
            rotation = Angles.FromEuler(Angles.ToEuler(Angles.LookRotation(aimPosition.direction)) + stagger);
        }
        else
        {
            position = damageInfo.GetDamageTransform(attacker, isLeftHand)?.Position ?? attacker.EntityTransform.Position;
            rotation = GetDamageRotation3D(position, aimPosition.position, stagger);
        }
        // Derived from the staggered rotation, so that both outputs point the same way.
        direction = Vector3.Transform(Vector3.UnitZ, rotation);
    }

    /// <summary>What flies over a flat map is drawn as if it flew down.</summary>
    public static Quaternion GetDamageRotation2D(Vector2 aimDirection) =>
        Angles.FromEuler(0, 0, MathF.Atan2(aimDirection.Y, aimDirection.X) * (180 / MathF.PI) + 90);

    public static Quaternion GetDamageRotation3D(Vector3 damagePosition, Vector3 aimPosition, Vector3 stagger) =>
        Angles.FromEuler(Angles.ToEuler(Angles.LookRotation(aimPosition - damagePosition)) + stagger);
}
