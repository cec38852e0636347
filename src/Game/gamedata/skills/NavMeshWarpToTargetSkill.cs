namespace Torvane;

public partial class NavMeshWarpToTargetSkill : SimpleWarpToTargetSkill
{
}
