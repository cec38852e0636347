namespace Torvane;

public abstract partial class BaseNetworkedGameEntityComponent<T> : Component, IGameEntityComponent
    where T : BaseGameEntity
{
}
