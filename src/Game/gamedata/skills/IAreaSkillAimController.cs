namespace Torvane;

/// <summary>Puts the target area of a skill on the ground.</summary>
public partial interface IAreaSkillAimController
{
    bool IsAiming { get; }

    AimPosition UpdateAimControls(Vector2 aimAxes, BaseAreaSkill skill, int skillLevel);

    void FinishAimControls(bool isCancel);
}
