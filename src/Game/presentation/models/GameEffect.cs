namespace Torvane;

public partial class GameEffect : PoolDescriptor
{
}
