namespace Torvane;

public partial struct SkillHarvestEffectiveness
{
}
