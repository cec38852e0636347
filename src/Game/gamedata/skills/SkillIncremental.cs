/*
 * Pairs a skill, which may be unset, with a level that is itself an amount growing by level.
 */
namespace Torvane;

public partial struct SkillIncremental
{
    public BaseSkill? skill;
    public IncrementalInt level;
}
