namespace Torvane;

public partial class TargetAreaAttackSkill : BaseAreaSkill
{
}
