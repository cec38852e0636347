/*
 * What an attack must offer to be launched and aimed, whichever way it delivers its damage.
 */
namespace Torvane;

public partial interface IDamageInfo
{
    void LaunchDamageEntity(
        BaseCharacterEntity attacker,
        bool isLeftHand,
        CharacterItem weapon,
        int simulateSeed,
        byte triggerIndex,
        byte spreadIndex,
        Vector3 fireStagger,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts,
        BaseSkill? skill,
        int skillLevel,
        AimPosition aimPosition,
        DamageOriginPreparedDelegate? onOriginPrepared,
        DamageHitDelegate? onHit
    );

    /// <summary>
    /// May be null; GetDamagePositionAndRotation then starts from the attacker's own position.
    /// </summary>
    Transform? GetDamageTransform(BaseCharacterEntity attacker, bool isLeftHand);

    float GetDistance();

    float GetFov();
}
