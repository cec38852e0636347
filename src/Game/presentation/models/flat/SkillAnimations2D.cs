/*
 * Ties a skill to its 2D cast and activation animations, and hands that skill out through Data.
 */
namespace Torvane;

public partial struct SkillAnimations2D : ISkillAnims
{
    public BaseSkill? skill;
    public CharacterAnimation2D? castAnimation;
    public SkillActivateAnimationType activateAnimationType;
    public ActionAnimation2D? activateAnimation;

    public readonly BaseSkill? Data => skill;
}
