namespace Torvane;

public partial class DodgeRollSkill : BaseAreaSkill
{
    /// <summary>How far the roll goes, in metres.</summary>
    public float rollDirection = 6;

    /// <summary>Seconds.</summary>
    public float rollDuration = 0.7f;

    /// <param name="aimPosition">Its position is the direction of the roll.</param>
    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        throw new NotImplementedException();
    }
}
