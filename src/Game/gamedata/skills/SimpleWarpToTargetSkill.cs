namespace Torvane;

public partial class SimpleWarpToTargetSkill : BaseAreaSkill
{
}
