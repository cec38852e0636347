/*
 * Makes an area attack that is centred on its user and gives him a buff as well. The aim overrides
 * switch aiming off, FindPlace puts the area at the user's position, and ApplySkillImplement lets
 * the base do the area's work before it adds the buff.
 */
namespace Torvane;

/// <summary>Strengthens its user and surrounds him with an area that goes where he goes.</summary>
public partial class BurnAreaAttackSkill : BaseAreaAttackSkill
{
    public Buff buff;

    /// <summary>Nobody has to be aimed at.</summary>
    public override bool IsAttack => false;

    public override bool IsBuff => true;

    public override Buff Buff => buff;

    public override bool HasCustomAimControls() => false;

    /// <summary>
    /// Returns an empty aim position, which does no harm to the placing because FindPlace doesn't
    /// read it.
    /// </summary>
    public override AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) => default;

    protected override Vector3? FindPlace(BaseCharacterEntity skillUser, int skillLevel, uint targetObjectId, AimPosition aimPosition) =>
        skillUser.EntityTransform.Position;

    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        base.ApplySkillImplement(
            skillUser, skillLevel, isLeftHand, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, targetObjectId, aimPosition,
            onDamageOriginPrepared, onDamageHit);
        // The buff is applied on the server alone, so a client running the same method doesn't add
        // one of its own.
        if (skillUser.IsServer)
            skillUser.ApplyBuff(DataId, BuffType.SkillBuff, skillLevel, skillUser.GetInfo(), weapon);
    }
}
