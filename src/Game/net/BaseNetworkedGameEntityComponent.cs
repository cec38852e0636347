using Engine.Net;

namespace Torvane;

public abstract partial class BaseNetworkedGameEntityComponent<T> : NetworkBehaviour, IGameEntityComponent where T : BaseGameEntity
{
}
