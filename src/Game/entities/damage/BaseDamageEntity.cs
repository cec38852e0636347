namespace Torvane;

public abstract partial class BaseDamageEntity : PoolDescriptor
{
}
