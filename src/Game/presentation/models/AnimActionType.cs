/*
 * Names the action and the hand that PlayActionAnimation should play.
 */
namespace Torvane;

public enum AnimActionType
{
    None = 0,
    Generic = 1,
    AttackRightHand = 2,
    AttackLeftHand = 3,
    SkillRightHand = 4,
    SkillLeftHand = 5,
    ReloadRightHand = 6,
    ReloadLeftHand = 7,
}
