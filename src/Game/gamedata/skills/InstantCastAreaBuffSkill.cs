/*
 * Casts a buff area at the user's position without aiming, and can draw monsters as well. Once the
 * base class has done its part, the server looks for monsters within the cast distance, makes them
 * go for the user and puts `draws` on those that did.
 */
namespace Torvane;

/// <summary>Puts its area around its user.</summary>
public partial class InstantCastAreaBuffSkill : BaseAreaBuffSkill
{
    /// <summary>The automatic combat may cast it.</summary>
    public bool UseInAutoCombat;

    /// <summary>What lies on foes who fight within its distance: as long as it does, they go for its user, whoever else hurts them.</summary>
    public Buff draws;

    /// <summary>
    /// Level 1 decides for the whole skill: if the duration is 0 there, nobody is drawn at higher
    /// levels either, even if the duration grows.
    /// </summary>
    public override bool IsDebuff => draws.GetDuration(1) > 0;

    public override Buff Debuff => draws;

    public override bool HasCustomAimControls() => false;

    public override AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) => default;

    protected override Vector3 FindPlace(BaseCharacterEntity skillUser, AimPosition aimPosition) => skillUser.MovementTransform.Position;

    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        base.ApplySkillImplement(
            skillUser, skillLevel, isLeftHand, weapon, simulateSeed, triggerIndex, spreadIndex, damageAmounts, targetObjectId, aimPosition,
            onDamageOriginPrepared, onDamageHit);
        if (!skillUser.IsServer || !IsDebuff)
            return;
        var seconds = draws.GetDuration(skillLevel);
        var mask = 1 << GameInstance.Singleton.monsterLayer;
        foreach (var foe in skillUser.FindAliveEntities<BaseMonsterCharacterEntity>(castDistance.GetAmount(skillLevel), false, true, false, mask))
        {
            // The debuff follows only a successful draw. A monster without the activity component
            // yields null, which isn't true, so it's passed over.
            if (foe.Get<MonsterActivityComponent>()?.BeDrawnBy(skillUser, seconds) == true)
                foe.ApplyBuff(DataId, BuffType.SkillDebuff, skillLevel, skillUser.GetInfo(), weapon);
        }
    }
}
