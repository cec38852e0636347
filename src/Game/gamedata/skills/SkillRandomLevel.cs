namespace Torvane;

public partial struct SkillRandomLevel
{
}
