/*
 * One row of Harvestable, which uses it if the skill exists and damageEffectiveness is above 0.
 */
namespace Torvane;

public partial struct SkillHarvestEffectiveness
{
    public BaseSkill? skill;
    public float damageEffectiveness;
    public ItemDropForHarvestable[]? items;
}
