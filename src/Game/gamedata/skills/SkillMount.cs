namespace Torvane;

public partial struct SkillMount
{
}
