namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    protected virtual void UpdateOnlineCharacters() { }
}
