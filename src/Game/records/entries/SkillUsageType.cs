/*
 * Tells in which game data a cooldown's dataId is looked up.
 */
namespace Torvane;

public enum SkillUsageType : byte
{
    Skill = 0,
    GuildSkill = 1,
    UsableItem = 2,
}
