namespace Torvane;

public partial struct SkillIncremental
{
}
