namespace Torvane;

public partial class SimpleAreaAttackSkill : BaseAreaAttackSkill
{
}
