/*
 * Warps the user to the aimed point if that's within reach and TryFindPlace accepts it; otherwise
 * the cast has no effect. Subclasses can override TryFindPlace to shift the landing point, while
 * the reach is still measured to the point that was aimed at.
 */
namespace Torvane;

/// <summary>Takes its user to the place that was aimed at.</summary>
public partial class SimpleWarpToTargetSkill : BaseAreaSkill
{
    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        if (IsWithinReach(skillUser, skillLevel, aimPosition.position) && TryFindPlace(aimPosition.position, out var place))
            Warp(skillUser, place);
    }

    /// <summary>
    /// Accepts the aimed point as it is. An override that returns false calls the warp off.
    /// </summary>
    protected virtual bool TryFindPlace(Vector3 aimed, out Vector3 place)
    {
        place = aimed;
        return true;
    }
}
