/*
 * Tells whether a skill is used actively, works passively or crafts an item.
 */
namespace Torvane;

public enum SkillType
{
    Active = 0,
    Passive = 1,
    CraftItem = 2,
}
