/*
 * Puts a buff area at the aimed place, or where a subclass moves it. The server spawns the area,
 * and the user may then be warped.
 */
namespace Torvane;

public abstract partial class BaseAreaBuffSkill
{
    protected virtual Vector3 FindPlace(BaseCharacterEntity skillUser, AimPosition aimPosition) => aimPosition.position;

    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        var place = FindPlace(skillUser, aimPosition);
        // An unreachable place cancels the whole use, warp included. Clients pass this check,
        // since IsWithinReach judges distance on the server.
        if (!IsWithinReach(skillUser, skillLevel, place))
            return;
        if (skillUser.IsServer && areaBuffEntity.Exists())
        {
            Place<AreaBuffEntity>(skillUser, areaBuffEntity.Identity, place, area => area.Setup(
                skillUser.GetInfo(), this, skillLevel, applyBuffToEveryone, areaDuration.GetAmount(skillLevel), applyDuration.GetAmount(skillLevel)));
        }
        // Checked again because an override of FindPlace may have returned a place other than the
        // aimed position.
        if (isWarpToAimPosition && IsWithinReach(skillUser, skillLevel, aimPosition.position))
            Warp(skillUser, aimPosition.position);
    }
}
