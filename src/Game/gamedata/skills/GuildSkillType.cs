/*
 * Tells castable guild skills from passive ones; GuildSkill.IsActive compares with Active.
 */
namespace Torvane;

public enum GuildSkillType
{
    Active = 0,
    Passive = 1,
}
