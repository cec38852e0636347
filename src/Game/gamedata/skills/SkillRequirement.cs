namespace Torvane;

public partial struct SkillRequirement
{
}
