/*
 * Puts the area on the aimed point, provided that this point is within reach and so is the target,
 * if there is one. Otherwise it finds no place.
 */
namespace Torvane;

public partial class SimpleAreaAttackSkill : BaseAreaAttackSkill
{
    protected override Vector3? FindPlace(BaseCharacterEntity skillUser, int skillLevel, uint targetObjectId, AimPosition aimPosition)
    {
        var target = FindTarget(skillUser, targetObjectId);
        // A target only adds a condition: the area still lands on the aimed point, not on the
        // target.
        var isNear = IsWithinReach(skillUser, skillLevel, aimPosition.position)
            && (target is null || IsWithinReach(skillUser, skillLevel, target.EntityTransform.Position));
        return isNear ? aimPosition.position : null;
    }
}
