namespace Torvane;

public partial class NavMeshWarpToTargetSkill : BaseAreaSkill
{
}
