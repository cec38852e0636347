/*
 * Launches a melee hit from this damage data and shows its effect. The settings are copied into a
 * new DamageInfo of the melee type, which does the actual hitting; the effect comes afterwards and
 * on clients only.
 */
namespace Torvane;

public partial class SkillMeleeEffect
{
    /// <summary>
    /// Both hands strike from the same transform, so isLeftHand makes no difference.
    /// </summary>
    public override Transform GetDamageTransform(BaseCharacterEntity attacker, bool isLeftHand) => attacker.MeleeDamageTransform;

    public override void LaunchDamageEntity(
        BaseCharacterEntity attacker, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Vector3 fireStagger, Dictionary<DamageElement, MinMaxFloat> damageAmounts, BaseSkill? skill, int skillLevel, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onOriginPrepared, DamageHitDelegate? onHit)
    {
        // startAttackDistance is left out on purpose of its role: it only affects GetDistance,
        // while the hit itself uses the full hitDistance.
        var melee = new DamageInfo
        {
            damageType = DamageType.Melee,
            hitOnlySelectedTarget = hitOnlySelectedTarget,
            hitDistance = hitDistance,
            hitFov = hitFov,
        };
        var launch = new DamageLaunch(
            attacker, isLeftHand, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, skill, skillLevel, onHit);
        melee.LaunchMeleeDamage(launch, fireStagger, aimPosition, onOriginPrepared);
        // A missing effect, model or socket just means that nothing is shown; the hit has already
        // been launched. The effect appears at the socket but faces the way the attacker does.
        if (attacker.IsClient && skillEffect.Exists() && attacker.Model.Exists()
            && attacker.Model.CacheEffectContainers.TryGetValue(skillEffect.effectSocket, out var container)
            && container.transform is { } socket)
            PoolSystem.GetInstance(skillEffect, socket.Position, attacker.EntityTransform.Rotation);
    }
}
