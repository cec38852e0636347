namespace Torvane;

public partial class SkillMeleeEffect
{
    public override Transform GetDamageTransform(BaseCharacterEntity attacker, bool isLeftHand) => throw new NotImplementedException();

    public override void LaunchDamageEntity(
        BaseCharacterEntity attacker, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Vector3 fireStagger, Dictionary<DamageElement, MinMaxFloat> damageAmounts, BaseSkill? skill, int skillLevel, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onOriginPrepared, DamageHitDelegate? onHit) => throw new NotImplementedException();
}
