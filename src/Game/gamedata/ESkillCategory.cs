/*
 * Numbers the skill categories. As 0 is skill_crafting, a field without a category must be set to
 * None, as Currency does.
 */
namespace Torvane;

public enum ESkillCategory
{
    None = -1,
    skill_crafting = 0,
    skill_cooking = 1,
    skill_gathering = 2,
    skill_hunting = 3,
    skill_herbalism = 4,
    skill_limitedBreak = 5,
    skill_home = 6,
}
