namespace Torvane;

public partial class TargetAreaBuffSkill : BaseAreaBuffSkill
{
}
