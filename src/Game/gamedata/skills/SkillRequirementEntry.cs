namespace Torvane;

public partial struct SkillRequirementEntry
{
}
