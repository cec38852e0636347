namespace Torvane;

public partial struct EnhancerRemoval
{
}
