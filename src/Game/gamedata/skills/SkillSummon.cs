namespace Torvane;

public partial struct SkillSummon
{
}
