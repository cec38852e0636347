/*
 * Gives CacheAnimations the skill whose DataId becomes the record's key.
 */
namespace Torvane;

public partial interface ISkillAnims
{
    BaseSkill? Data { get; }
}
