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
        if (aimPosition.type == AimPositionType.Direction)
        {
            position = aimPosition.position;
            rotation = Angles.FromEuler(Angles.ToEuler(Angles.LookRotation(aimPosition.direction)) + stagger);
        }
        else
        {
            position = damageInfo.GetDamageTransform(attacker, isLeftHand)?.Position ?? attacker.EntityTransform.Position;
            rotation = GetDamageRotation3D(position, aimPosition.position, stagger);
        }
        direction = Vector3.Transform(Vector3.UnitZ, rotation);
    }

    public static Quaternion GetDamageRotation3D(Vector3 damagePosition, Vector3 aimPosition, Vector3 stagger) =>
        Angles.FromEuler(Angles.ToEuler(Angles.LookRotation(aimPosition - damagePosition)) + stagger);
}
