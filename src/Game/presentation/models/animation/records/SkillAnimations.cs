/*
 * Holds what a model plays while casting and activating one skill, whose DataId serves as the
 * cache key.
 */
namespace Torvane;

public partial struct SkillAnimations : ISkillAnims
{
    public BaseSkill? skill;
    public ActionState castState;
    public SkillActivateAnimationType activateAnimationType;
    public ActionAnimation activateAnimation;

    public readonly BaseSkill? Data => skill;
}
