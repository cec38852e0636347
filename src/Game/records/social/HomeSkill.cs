namespace Torvane;

public partial class HomeSkill : Skill
{
}
