/*
 * Numbers the skill types active, passive and craft item, in a byte.
 */
namespace Torvane;

public enum UISkillTypeKeys : byte
{
    UI_SKILL_TYPE_ACTIVE = 0,
    UI_SKILL_TYPE_PASSIVE = 1,
    UI_SKILL_TYPE_CRAFT_ITEM = 2,
}
