/*
 * Exposes a usable item's skill, if any, and its level.
 */
namespace Torvane;

public partial interface ISkillItem : IUsableItem
{
    BaseSkill? UsingSkill { get; }
    int UsingSkillLevel { get; }
}
