namespace Torvane;

public abstract partial class BaseGameNetworkManager : Component
{
}
