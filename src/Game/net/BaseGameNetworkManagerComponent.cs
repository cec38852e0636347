namespace Torvane;

public abstract partial class BaseGameNetworkManagerComponent : Component
{
}
