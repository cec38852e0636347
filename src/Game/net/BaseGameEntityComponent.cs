namespace Torvane;

public partial class BaseGameEntityComponent<T> : Component, IGameEntityComponent
    where T : BaseGameEntity
{
}
