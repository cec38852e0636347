namespace Torvane;

public partial class Skill : BaseSkill
{
}
