/*
 * Centres the attack area on the user's own position, so there's nothing to aim: the aim controls
 * are off and an aim position that's passed in is ignored.
 */
namespace Torvane;

/// <summary>Puts its area around its user.</summary>
public partial class InstantCastAreaAttackSkill : BaseAreaAttackSkill
{
    public override bool HasCustomAimControls() => false;

    public override AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) => default;

    protected override Vector3? FindPlace(BaseCharacterEntity skillUser, int skillLevel, uint targetObjectId, AimPosition aimPosition) =>
        skillUser.EntityTransform.Position;
}
