namespace Torvane;

public partial class ProjectileEffect : PoolDescriptor
{
}
