namespace Torvane;

public partial class SimpleAreaAttackSkill : BaseAreaSkill
{
}
