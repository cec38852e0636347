/*
 * Puts the area on the selected target, without aim controls. If that target can't be found when
 * the area is placed, the aimed point takes over, provided it's within reach; failing that,
 * there's no place.
 */
namespace Torvane;

/// <summary>Puts its area where the target stands.</summary>
public partial class TargetAreaAttackSkill : BaseAreaAttackSkill
{
    public override bool RequiredTarget => true;

    public override bool HasCustomAimControls() => false;

    public override bool CanUse(
        BaseCharacterEntity? character, int level, bool isLeftHand, uint targetObjectId, out UITextKeys gameMessage, bool isItem = false)
    {
        // Set beforehand for a user who selected itself: the base check is then skipped and this
        // message remains. In the other case the base check sets its own.
        gameMessage = UITextKeys.UI_ERROR_NO_SKILL_TARGET;
        return (!character.Exists() || character.ObjectId != targetObjectId)
            && base.CanUse(character, level, isLeftHand, targetObjectId, out gameMessage, isItem);
    }

    protected override Vector3? FindPlace(BaseCharacterEntity skillUser, int skillLevel, uint targetObjectId, AimPosition aimPosition) =>
        FindTarget(skillUser, targetObjectId) is { } target ? target.EntityTransform.Position
        : IsWithinReach(skillUser, skillLevel, aimPosition.position) ? aimPosition.position
        : null;
}
