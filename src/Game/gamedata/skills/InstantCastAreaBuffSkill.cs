namespace Torvane;

/// <summary>Puts its area around its user.</summary>
public partial class InstantCastAreaBuffSkill : BaseAreaBuffSkill
{
    /// <summary>The automatic combat may cast it.</summary>
    public bool UseInAutoCombat;

    public override bool HasCustomAimControls() => false;

    public override AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) => default;

    protected override Vector3 FindPlace(BaseCharacterEntity skillUser, AimPosition aimPosition) => skillUser.MovementTransform.Position;
}
