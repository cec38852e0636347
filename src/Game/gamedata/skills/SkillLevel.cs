namespace Torvane;

public partial struct SkillLevel
{
}
