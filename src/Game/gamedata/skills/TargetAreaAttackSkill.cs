namespace Torvane;

/// <summary>Puts its area where the target stands.</summary>
public partial class TargetAreaAttackSkill : BaseAreaAttackSkill
{
    public override bool RequiredTarget => true;

    public override bool HasCustomAimControls() => false;
}
