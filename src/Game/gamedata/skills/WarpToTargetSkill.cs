namespace Torvane;

public partial class WarpToTargetSkill : BaseAreaSkill
{
}
