/*
 * Pairs a skill, which may be unset, with one fixed level.
 */
namespace Torvane;

public partial struct SkillLevel
{
    public BaseSkill? skill;
    public int level;
}
